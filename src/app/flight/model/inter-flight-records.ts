import type { FlightFare, FlightSegment } from './flight-records';

/** What an international search finds: ways to fly each leg, and fares for whole journeys. */
export interface InterFlightListResult {
  FlightRoutes?: InterFlightRoute[];
  FlightSegments?: FlightSegment[];
  FlightFares?: InterFlightFare[];
}

export type Verdict = 'secondary' | 'success' | 'warning' | 'danger';

/** A fare for a whole journey. */
export interface InterFlightFare extends FlightFare {
  /** Missing: it may be ordered. */
  IsAllowOrder?: boolean;
  color?: Verdict;
  disabled?: boolean;
  policy?: InterFlightPolicy;
}

export interface InterFlightPolicy {
  IsAllowOrder?: boolean;
  IsIllegal?: boolean;
  Message?: string;
}

/** One way to fly one leg: a direct flight or a connection. */
export interface InterFlightRoute {
  Id: string;
  /** The leg, from 1. */
  Paragraphs?: number;
  FlightSegmentIds?: string[];
  FlightRouteIds?: string[];
  /** YYYY-MM-DDTHH:mm:ss, local */
  FirstTime?: string;
  ArrivalTime?: string;
  /** In minutes. */
  Duration?: number | string;
  Cabin?: string;
  Type?: number | string;
  Origin?: string;
  Destination?: string;
  /** Broken rules of the policy, by key. */
  Rules?: Record<string, string>;
  IsAllowOrder?: boolean;

  /** Its flights, in the order in which they are flown. */
  transferSegments?: (FlightSegment & { FlyTime: string })[];
  fromSegment?: FlightSegment;
  toSegment?: FlightSegment;
  isTransfer?: boolean;
  /** How many days later it lands. */
  addDays?: number;
  flyTime?: string;
  /** The fares of the journeys that end with it, the cheapest first. */
  flightFares?: InterFlightFare[];
  minPriceFlightFare?: InterFlightFare;
  color?: Verdict;
  disabled?: boolean;
  rulesMessages?: string[];
}
