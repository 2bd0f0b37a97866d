import type { InitializeBookReply } from '~/core/company/book-reply';
import type { Amount } from '~/core/helper/money';
import { OrderTravelPayType } from '~/core/records/order-enums';

/** What decides whether the travel company's fee is charged to who books. */
export interface FeePayer {
  isAgent: boolean;
  payType?: OrderTravelPayType;
  reply?: InitializeBookReply;
}

/** The fees by book info; none when the company keeps them from its staff and pays them itself. */
export function shownFees({ isAgent, payType, reply }: FeePayer): Record<string, Amount> {
  const isOwnMoney = payType === OrderTravelPayType.Person || payType === OrderTravelPayType.Credit;
  return (isAgent || reply?.Tmc.IsShowServiceFee || isOwnMoney) && reply ? reply.ServiceFees : {};
}
