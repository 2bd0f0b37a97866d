import type {
  FlightFare,
  FlightListResult,
  FlightPolicy,
  FlightSegment,
  PassengerFlightPolicies,
} from '~/flight/model/flight-records';
import type {
  FlightExchangeInfo,
  LowerSegmentInfo,
  PassengerBookInfo,
} from '~/flight/model/passenger-book-info';
import type { TripType } from '~/core/records/enums';

/** The row of a fare that no policy was asked about. */
export const rowWithoutPolicy = (Cabin: FlightFare): FlightPolicy => ({
  Id: Cabin.Id,
  Cabin,
  FlightNo: Cabin.FlightNumber,
  CabinCode: Cabin.Code,
  Discount: Cabin.Discount,
  LowerSegment: Cabin.LowerSegment,
  ...payWays(Cabin),
  IsAllowBook: true,
  Rules: [],
  color: 'secondary',
});

/** A policy has been asked: only then can the fare be called within it. */
export const isJudged = ({ color }: FlightPolicy): boolean => color !== 'secondary';

const payWays = ({ FlightPolicy: { OrderTravelPayNames, OrderTravelPays } = {} }: FlightFare) => ({
  OrderTravelPayNames,
  OrderTravelPays,
});

/** The row of a fare with what a policy says of it. */
export const judged = (row: FlightPolicy, verdict: FlightPolicy): FlightPolicy => ({
  ...row,
  IsAllowBook: verdict.IsAllowBook,
  Rules: verdict.Rules,
  Descriptions: verdict.Descriptions,
  color: colorOf(verdict),
});

/** A verdict in its colour, with its fare as loaded. */
export const rowOf = (verdict: FlightPolicy, fare?: FlightFare): FlightPolicy => ({
  ...verdict,
  ...(fare && { Cabin: { ...fare }, ...payWays(fare) }),
  color: colorOf(verdict),
});

/** The traveller's verdicts on the flight. Those on a connecting flight may name all of its numbers. */
export const rowsByPolicy = (
  verdicts: readonly FlightPolicy[],
  { Number, Cabins = [] }: FlightSegment,
): FlightPolicy[] =>
  verdicts.flatMap((verdict) => {
    const fare = Cabins.find(({ Id }) => Id === verdict.Id);
    return fare || verdict.FlightNo === Number ? rowOf(verdict, fare) : [];
  });

function colorOf({ IsAllowBook, Rules, Descriptions }: FlightPolicy): FlightPolicy['color'] {
  if (!IsAllowBook) return 'danger';
  return Rules?.length || Descriptions?.length ? 'warning' : 'success';
}

/** While a ticket is changed, every fare breaks the rules that the order broke. */
export function verdictsOfExchange(
  { Result }: FlightListResult,
  PassengerKey: string,
  { order }: FlightExchangeInfo,
): PassengerFlightPolicies[] {
  const breaches = (order?.OrderTravels ?? []) as { IllegalPolicy?: string }[];
  const Rules = breaches.flatMap(({ IllegalPolicy }) => IllegalPolicy || []);
  const FlightPolicies = (Result?.FlightSegments ?? []).flatMap(
    ({ Number, FlightNumber = Number, Cabins = [] }): FlightPolicy[] =>
      Cabins.map((Cabin) => ({
        Id: Cabin.Id,
        Cabin,
        Discount: Cabin.Discount,
        CabinCode: Cabin.BookCode,
        IsAllowBook: true,
        FlightNo: FlightNumber,
        Rules,
        Descriptions: Rules.length ? ['超标'] : [],
        color: Rules.length ? 'warning' : 'success',
      })),
  );
  return FlightPolicies.length ? [{ PassengerKey, FlightPolicies }] : [];
}

/** The cheaper flight that the verdict on a traveller's choice recommends; null when there is none. */
export function lowerFlightOf(
  { bookInfo }: PassengerBookInfo,
  tripType: TripType,
): LowerSegmentInfo | null {
  const lower = bookInfo?.flightPolicy?.LowerSegment;
  if (!lower) return null;
  const rows = bookInfo.flightSegments[0]?.totalSegments ?? [];
  const flight = rows.find(({ Number }) => Number === lower.Number);
  return {
    lowestCabins: null,
    lowestFlightSegment: flight ? { ...flight } : null,
    tripType: flight ? tripType : null,
    originalLowerSegment: flight ? { ...lower } : null,
    DetailKey: flight?.Data ?? '',
    Date: flight?.TakeoffTime.slice(0, 10) ?? '',
  };
}
