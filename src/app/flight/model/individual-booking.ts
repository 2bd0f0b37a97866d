import type { IndividualOffers } from '~/booking/individual/individual-product';
import type { Amount } from '~/core/helper/money';

/** What the change of a ticket costs. */
export interface FlightChangeAmounts {
  /** In all, whatever the number of travellers. */
  readonly ExchangeAmount?: Amount;
  /** The fee for each traveller. */
  readonly ChangeDeductionAmount?: Amount;
  /** The difference between the fares, for each traveller. */
  readonly NominalSpreadAmount?: Amount;
}

/** What the form for flights is filled with; the amounts of a change only during one. */
export interface IndividualFlightOffers extends IndividualOffers, FlightChangeAmounts {
  /** In the server's order. */
  readonly PayTypes?: readonly { Name: string; Value: string }[];
}

/** A traveller whose identity could not be confirmed, by the number of his document. */
export interface UnconfirmedTraveller {
  Key: string;
  Message: string;
}
