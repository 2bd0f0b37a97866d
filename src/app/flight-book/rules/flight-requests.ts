import { withAccount } from '~/booking/traveller-entry';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { isAmount } from '~/core/helper/money';
import { uuid } from '~/core/helper/uuid';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { FlightFare } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { brokenRulesOf, fareOf, legsOf } from './chosen-flight';

/** The request that fills the form; the reply names each traveller's flight by its `ClientId`. */
export function initializeDto(
  bookInfos: readonly PassengerBookInfo[],
  { AgentId, TravelFormId }: Pick<BookDto, 'AgentId' | 'TravelFormId'>,
): BookDto {
  const Passengers = bookInfos
    .filter((one) => one.bookInfo)
    .map((one): PassengerDto => {
      const { id, passenger } = one;
      return {
        ClientId: id,
        travelFormId: TravelFormId || passenger.travelFormId,
        travelNumber: passenger.travelNumber,
        FlightSegments: one.bookInfo!.flightSegments,
        FlightCabin: { ...fareOf(one), Rules: rulesByKey(brokenRulesOf(one)) },
        Credentials: withAccount(one),
        Policy: passenger.Policy,
      };
    });
  return { ...(AgentId && { AgentId }), TravelFormId, Passengers };
}

/** Only the change of a ticket may cost nothing. */
const isPriced = ({ SalesPrice, Tax }: FlightFare, isChange: boolean): boolean =>
  isAmount(Tax ?? 0) && (isChange ? isAmount(SalesPrice) : Number(SalesPrice) > 0);

const rulesByKey = (rules: readonly string[]): Record<string, string> =>
  Object.fromEntries(rules.map((rule) => [uuid(), rule]));

/**
 * What a traveller flies and pays, for the order: a fare of his own with his insurances, as
 * travellers may share the record of the fare. Nothing when flight, fare or price are gone.
 */
export function flightPart(
  traveller: PassengerBookInfo,
  insurance?: InsuranceProduct,
): Pick<PassengerDto, 'FlightSegments' | 'FlightCabin' | 'InsuranceProducts'> | undefined {
  const [first, ...others] = legsOf(traveller);
  const fare = fareOf(traveller);
  if (!first || !fare || !isPriced(fare, !!traveller.exchangeInfo)) return undefined;
  const code = fare.CabinCodes?.[first.Number];
  const FlightCabin: FlightFare = {
    ...fare,
    Code: fare.Code || code,
    InsuranceProducts: insurance ? [insurance] : [],
  };
  const CabinCode = first.CabinCode || code || FlightCabin.Code;
  return {
    FlightSegments: [{ ...first, CabinCode }, ...others],
    FlightCabin,
    InsuranceProducts: [],
  };
}
