import type { TravellerBookInfo } from '~/core/records/book-info';
import type { TripType } from '~/core/records/enums';
import type { FlightExchangeInfo } from '~/core/records/flights';
import type { FlightPolicy, FlightSegment, LowerSegment } from './flight-records';

/** One traveller of a flight booking. A self-booked round trip has two of them, one for each leg. */
export type PassengerBookInfo = TravellerBookInfo<FlightBookInfo, FlightExchangeInfo>;

/** The flight chosen for a traveller. */
export interface FlightBookInfo {
  id: string;
  /** One, or the legs of a journey with a change of planes. */
  flightSegments: FlightSegment[];
  /** The chosen fare with its verdict; missing when there is none for the traveller. */
  flightPolicy?: FlightPolicy;
  tripType?: TripType;
  isDontAllowBook?: boolean;
  lowerSegmentInfo?: LowerSegmentInfo | null;
  /** The traveller before he took the cheaper flight. */
  originalBookInfo?: PassengerBookInfo;
}

/** The cheaper flight of the list that the policy recommends; all empty when the list lacks it. */
export interface LowerSegmentInfo {
  lowestFlightSegment: FlightSegment | null;
  /** Its fares, once shown. */
  lowestCabins: FlightPolicy[] | null;
  tripType: TripType | null;
  originalLowerSegment: LowerSegment | null;
  DetailKey: string;
  Date: string;
}

export type { FlightExchangeInfo };
