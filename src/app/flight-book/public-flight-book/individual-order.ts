import type { IndividualForm } from '~/booking/individual/individual-product';
import { withNumberData, withTypedName } from '~/core/member/traveller-rules';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { FlightExchangeInfo } from '~/core/records/flights';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { fareOf, legsOf } from '../rules/chosen-flight';

/** The order of an individual user: each traveller once for each leg, all legs of the first one first. */
export function individualOrder(
  form: IndividualForm,
  legs: readonly PassengerBookInfo[],
  exchange?: FlightExchangeInfo,
): BookDto {
  const { travellers, contact, AgentId } = form;
  const tmcNumber = exchange?.order?.OrderNumbers?.find(({ Tag }) => Tag === 'TmcId');
  return {
    ...(AgentId && { AgentId }),
    ...(exchange
      ? { TicketId: exchange.ticket?.Id, ...(tmcNumber && { TmcId: tmcNumber.Number }) }
      : { Linkmans: [{ ...contact }] }),
    Passengers: travellers.flatMap((traveller) =>
      legs.map((leg) => ({ ...passengerOf(traveller), ...flightOf(leg, form) })),
    ),
  };
}

function passengerOf(traveller: FrequentPassengerEntity): PassengerDto {
  const { CredentialsType, Gender, Number, Surname, Givenname, Mobile } = withNumberData(
    withTypedName(traveller),
  );
  return {
    MessageLang: 'cn',
    CardName: '',
    CardNumber: '',
    TicketNum: '',
    Credentials: { Type: CredentialsType, Gender, Number, Surname, Givenname },
    IllegalPolicy: '',
    IsSkipApprove: true,
    Mobile,
    Email: '',
  };
}

/** Travellers share the record of a fare: each goes out with a copy that has the insurance chosen. */
const flightOf = (
  leg: PassengerBookInfo,
  { offers, insurance }: IndividualForm,
): Pick<PassengerDto, 'FlightSegments' | 'FlightCabin'> => ({
  FlightSegments: legsOf(leg),
  FlightCabin: {
    ...fareOf(leg),
    ...(offers.Insurances && { InsuranceProducts: insurance ? [insurance] : [] }),
  },
});
