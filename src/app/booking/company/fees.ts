import type { InitializeBookReply } from '~/core/company/book-reply';
import type { Amount } from '~/core/helper/money';
import { isOwnMoney } from '~/core/orders/order-rules';
import type { OrderTravelPayType } from '~/core/records/order-enums';

/** What decides whether the travel company's fee is charged to who books. */
export interface FeePayer {
  isAgent: boolean;
  payType?: OrderTravelPayType;
  reply?: InitializeBookReply;
}

/** The fees by book info; none when the company keeps them from its staff and pays them itself. */
export function shownFees({ isAgent, payType, reply }: FeePayer): Record<string, Amount> {
  const isShown = isAgent || reply?.Tmc.IsShowServiceFee || isOwnMoney(payType);
  return isShown && reply ? reply.ServiceFees : {};
}
