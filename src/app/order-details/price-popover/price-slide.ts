import { add, type Amount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import type { TicketFee } from '~/core/orders/hidden-fees';
import { OrderInsuranceStatusType } from '~/core/records/order-enums';
import type { OrderEntity, OrderItemEntity, OrderTicket } from '~/core/records/orders';

/** What one ticket or stay costs. */
export interface PriceSlide {
  readonly id?: string;
  readonly title?: string;
  readonly passenger?: string;
  readonly statusName: string;
  readonly rows: readonly { readonly name?: string; readonly amount: Amount }[];
  /** Stays have none. */
  readonly total?: number;
}

const { PayFailure, Refunded, Abolish } = OrderInsuranceStatusType;
const ended: (number | undefined)[] = [PayFailure, Refunded, Abolish];

/**
 * One slide for each ticket. Its rows are the money lines that the user may see, or without any the
 * server's own fees of the ticket. Those fees make its total; where they are missing it is the sum of
 * the rows.
 */
export function priceSlides(
  order: OrderEntity,
  tickets: readonly OrderTicket[] = [],
  items?: readonly OrderItemEntity[],
): PriceSlide[] {
  const { OrderPassengers = [], OrderInsurances = [] } = order;
  const variables = order.VariablesObj ?? readVariables(order.Variables);
  const fees = (variables['orderFees'] ?? {}) as Record<string, TicketFee[]>;
  return tickets.map(({ Id = '', Key, StatusName = '', Passenger }) => {
    const ownFees = fees[Id]?.map(({ Name: name, Value: amount = 0 }) => ({ name, amount }));
    const lines = items
      ? items
          .filter((item) => item.Key === Key)
          .map(({ Name: name, Amount: amount = 0 }) => ({ name, amount }))
      : (ownFees ?? []).filter(({ amount }) => Number(amount) !== 0);
    const insurances = OrderInsurances.filter(
      ({ TravelKey, Status }) => TravelKey === Key && !ended.includes(Status),
    ).map(({ Name: name, Premium: amount = 0 }) => ({ name, amount }));
    return {
      id: Id,
      passenger: OrderPassengers.find((one) => Passenger && one.Id === Passenger.Id)?.Name,
      statusName: StatusName,
      rows: [...lines, ...insurances],
      total: (ownFees && sum([...ownFees, ...insurances])) || sum([...lines, ...insurances]),
    };
  });
}

/** One slide for each stay, out of the money lines that the user may see. */
export const staySlides = (
  stays: readonly OrderTicket[] = [],
  items: readonly OrderItemEntity[],
): PriceSlide[] =>
  stays.map(({ Key }) => ({
    title: '房费明细',
    statusName: '',
    rows: items
      .filter((item) => item.Key === Key)
      .map(({ Tag, Name, Amount: amount = 0 }) => ({
        name: Tag?.includes('Fee') ? '服务费' : Name,
        amount,
      })),
  }));

/** The lines before the first refund; with a cancelling among them all count. */
export function untilRefund(items: readonly OrderItemEntity[]): readonly OrderItemEntity[] {
  const refund = items.findIndex(({ Amount }) => Number(Amount) < 0);
  const isAll = refund < 0 || items.some(({ Name }) => Name?.includes('取消'));
  return isAll ? items : items.slice(0, refund);
}

/** What is no amount does not count. */
const sum = (rows: readonly { amount: Amount }[]): number =>
  add(...rows.map(({ amount }) => amount).filter((amount) => Number.isFinite(Number(amount))));
