import type { IndividualOffers } from '~/booking/individual/individual-product';
import type { InitializeBookReply } from '~/core/company/book-reply';
import type { Amount } from '~/core/helper/money';
import type { Account12306 } from './train-records';

/** What every train booking form is told of the railway account. */
interface RailwayTerms {
  /** Orders go through the traveller's own account at the railway. */
  TrainIsBindNumber?: boolean;
  AccountNumber12306?: Account12306 | null;
}

/** What a company's booking form is filled with. */
export interface TrainBookReply extends InitializeBookReply, RailwayTerms {
  /** The ways to order on offer: through the railway account, and without it. */
  IsShowOfficalBooked?: boolean;
  IsShowDirectBooked?: boolean;
}

/** What an individual user's booking form is filled with. */
export interface PublicTrainBookReply extends IndividualOffers, RailwayTerms {
  /** What the ticket cost that is being changed. */
  readonly TicketPrice?: Amount;
  /** Names by `OrderTravelPayType`. */
  readonly PayTypes?: Record<string, string>;
}
