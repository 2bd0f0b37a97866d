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

/** How a trip stands, by the server's word for it. */
export type TripState = 'off' | 'late' | 'on';

export function tripState({ Status = '' }: Pick<TripEntity, 'Status'>): TripState {
  if (/取消|退|废|已改签|停[运飞航]/.test(Status)) return 'off'; // nobody travels on it any more
  return /延误|延迟|晚点/.test(Status) ? 'late' : 'on';
}
