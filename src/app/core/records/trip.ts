import type { OrderInsuranceEntity } from './orders';

/** An insurance that the traveller may buy for a trip. */
export interface TripInsurance {
  Id?: string;
  Name: string;
  /** The premium. */
  Price?: number | string;
  /** What it pays at most. */
  InsuredAmount?: number | string;
  Detail?: string;
  DetailUrl?: string;
}

/** A coming journey of the user. */
export interface TripEntity {
  Id?: string;
  Type: 'Flight' | 'Train' | 'Hotel' | 'Car';
  OrderId: string;
  Key?: string;
  AdditionKey?: string;
  Status?: string;
  Name?: string;
  Number?: string;
  /** How long a train takes, as text. */
  duration?: string;
  FromName?: string;
  ToName?: string;
  StartTime?: string;
  EndTime?: string;
  PassengerId?: string;
  Passenger?: { Id?: string; Name?: string; HideCredentialsNumber?: string };
  HideCredentialsNumber?: string;
  IsInternational?: boolean;
  OrderInsurances?: OrderInsuranceEntity[];
  /** What the traveller may still buy for it. */
  InsuranceProducts?: TripInsurance[];
  InsuranceResult?: unknown;
  /** What comes with a train ticket. */
  trainProducts?: { Name?: string }[];
  /** The order's variables as JSON text. */
  Variables?: string;
}
