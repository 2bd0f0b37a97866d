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
  FromName?: string;
  ToName?: string;
  StartTime?: string;
  EndTime?: string;
  PassengerId?: string;
  Passenger?: { Id?: string; Name?: string };
  HideCredentialsNumber?: string;
  IsInternational?: boolean;
  /** The order's variables as JSON text. */
  Variables?: string;
}
