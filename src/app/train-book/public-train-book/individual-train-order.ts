import type { IndividualForm } from '~/booking/individual/individual-product';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { withNumberData, withTypedName } from '~/core/member/traveller-rules';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { hasSeatLetters } from '~/train/seats/seat-letters';
import type { RowSeat } from '~/train/seats/seat-picker.component';

/**
 * A seat for everybody who needs one, such as "1A": the marked ones first, then the others from the
 * end. The railway takes them as wishes.
 */
export function seatCodes(rows: readonly (readonly RowSeat[])[], count: number): string[] {
  const seats = rows.flat();
  const codes = (isMarked: boolean) =>
    seats.filter(({ isSelected }) => isSelected === isMarked).map(({ row, seat }) => row + seat);
  return [...codes(true), ...codes(false).reverse()].slice(0, count);
}

/** The train with its class, as requests carry it: a copy, the booking's own record stays as it is. */
export const bookedTrain = ({ bookInfo }: PassengerBookInfo) => ({
  ...bookInfo!.trainEntity,
  BookSeatType: Number(bookInfo!.selectedSeat.SeatType),
});

/** The order of an individual user: each traveller once for each train. */
export function individualTrainOrder(
  { travellers, contact, insurance, AgentId }: IndividualForm,
  legs: readonly PassengerBookInfo[],
  { rows, TicketId }: { rows: readonly (readonly RowSeat[])[]; TicketId?: string },
): BookDto {
  const codes = seatCodes(rows, travellers.length * legs.length);
  const all = travellers.flatMap((traveller) => legs.map((leg) => ({ traveller, leg })));
  return {
    IsFromOffline: false,
    ...(AgentId && { AgentId }),
    ...(TicketId ? { TicketId } : { Linkmans: [{ ...contact }] }),
    Passengers: all.map(({ traveller, leg }, i): PassengerDto => ({
      ...documentOf(traveller),
      Train: {
        ...bookedTrain(leg),
        BookSeatLocation: (hasSeatLetters(leg.bookInfo?.selectedSeat) && codes[i]) || '',
        ...(insurance && { InsuranceProducts: [insurance] }),
      },
      InsuranceProducts: [],
      ...{ MessageLang: 'cn', CardName: '', CardNumber: '', TicketNum: '', IllegalPolicy: '' },
    })),
  };
}

function documentOf(traveller: FrequentPassengerEntity): PassengerDto {
  const { CredentialsType: Type, ...one } = withNumberData(withTypedName(traveller));
  const { Gender, Number, Surname, Givenname, Mobile } = one;
  // Of some kept travellers only the name is known.
  const Country = one.CountryCode || one.Country;
  const IssueCountry = one.IssueCountryCode || one.IssueCountry;
  return {
    Credentials: { Type, Gender, Number, Surname, Givenname, Country, IssueCountry },
    Mobile,
    Email: '',
  };
}
