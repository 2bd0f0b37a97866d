import type { OrderForm } from '~/booking/company/booked-product';
import { linkmanOf } from '~/booking/form/contacts';
import { chosenInsurance } from '~/booking/form/rules/chosen-items';
import { withAccount } from '~/booking/traveller-entry';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { uuid } from '~/core/helper/uuid';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { TrainEntity } from '~/core/records/trains';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { hasSeatLetters } from '~/train/seats/seat-letters';

/** A train as requests carry it. */
interface BookedTrain extends TrainEntity {
  BookSeatType: number;
  /** The rules that the seat breaks, by keys of no meaning. */
  Rules: Record<string, string>;
  InsuranceProducts?: InsuranceProduct[];
}

/** A copy: the booking's own record stays as it is. */
function bookedTrain({ bookInfo }: PassengerBookInfo): BookedTrain {
  const { trainEntity, selectedSeat, trainPolicy } = bookInfo!;
  const Rules = Object.fromEntries((trainPolicy.Rules ?? []).map((rule) => [uuid(), rule]));
  return { ...trainEntity, BookSeatType: Number(selectedSeat.SeatType), Rules };
}

/** The request that fills the form; the reply names each traveller by his `ClientId`. */
export function initializeDto(
  entries: readonly PassengerBookInfo[],
  { AgentId, TicketId, TravelFormId }: Pick<BookDto, 'AgentId' | 'TicketId' | 'TravelFormId'>,
): BookDto {
  return {
    ...(AgentId && { AgentId }),
    ...(TicketId && { TicketId }),
    TravelFormId,
    Passengers: entries.map((entry): PassengerDto => {
      const { id, passenger } = entry;
      return {
        ClientId: id,
        travelFormId: passenger.travelFormId,
        travelNumber: passenger.travelNumber,
        Train: bookedTrain(entry),
        Credentials: withAccount(entry),
        Policy: passenger.Policy,
      };
    }),
  };
}

/**
 * A seat for each traveller, such as "1F". A wish is one in the first row, or in the next where another
 * traveller of the train has the same; `givesSeats`: who has none takes the first seat of the row of his
 * place among the travellers. Berths have no letters.
 */
function seatsOf(entries: readonly PassengerBookInfo[], givesSeats: boolean): string[] {
  const taken = new Set<string>();
  const take = (entry: PassengerBookInfo, letter: string, row: number): string => {
    const { TrainCode, StartTime } = entry.bookInfo!.trainEntity;
    const seat = `${row}${letter}`;
    const key = [TrainCode, StartTime, seat].join();
    if (taken.has(key)) return take(entry, letter, row + 1);
    taken.add(key);
    return seat;
  };
  const isSeated = ({ bookInfo }: PassengerBookInfo) => hasSeatLetters(bookInfo!.selectedSeat);
  const wished = entries.map((entry) => {
    const letter = entry.bookInfo!.trainEntity.BookSeatLocation;
    return letter && isSeated(entry) ? take(entry, letter, 1) : '';
  });
  return wished.map(
    (seat, i) => seat || (givesSeats && isSeated(entries[i]!) ? take(entries[i]!, 'A', i + 1) : ''),
  );
}

/** The order, with a seat for each traveller. */
export function orderRequest(
  form: OrderForm<PassengerBookInfo>,
  { TicketId, givesSeats }: { TicketId?: string; givesSeats: boolean },
): BookDto {
  const { rows, contacts, payType, AgentId, isSaved } = form;
  const seats = seatsOf(
    rows.map(({ row }) => row.modal),
    givesSeats,
  );
  return {
    AgentId,
    IsFromOffline: isSaved,
    ...(TicketId && { TicketId }),
    ...(contacts.length && { Linkmans: contacts.map(linkmanOf) }),
    Passengers: rows.map(({ row, passenger }, i): PassengerDto => {
      const insurance = chosenInsurance(row);
      const Train: BookedTrain = {
        ...bookedTrain(row.modal),
        BookSeatLocation: seats[i],
        InsuranceProducts: insurance ? [insurance] : [],
      };
      return {
        ...passenger,
        Mobile: passenger.Mobile || row.modal.exchangeInfo?.ticket?.Passenger?.Mobile || '',
        IllegalPolicy: (row.modal.bookInfo!.trainPolicy.Rules ?? []).join(),
        TravelPayType: payType,
        InsuranceProducts: [],
        Train,
        CardName: '',
        CardNumber: '',
        TicketNum: '',
      };
    }),
  };
}
