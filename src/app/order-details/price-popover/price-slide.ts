import { add, type Amount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import { OrderInsuranceStatusType } from '~/core/records/order-enums';
import type { OrderEntity, OrderItemEntity, OrderTicket } from '~/core/records/orders';

/** What one ticket costs. */
export interface PriceSlide {
  readonly id?: string;
  readonly passenger?: string;
  readonly statusName: string;
  readonly rows: readonly { readonly name?: string; readonly amount: Amount }[];
  readonly total: number;
}

const { PayFailure, Refunded, Abolish } = OrderInsuranceStatusType;
const ended: (number | undefined)[] = [PayFailure, Refunded, Abolish];

/**
 * One slide for each ticket, out of the money lines that the user may see. The server's own fees of a
 * ticket make its total; without any it is the sum of the rows.
 */
export function priceSlides(
  order: OrderEntity,
  items: readonly OrderItemEntity[],
  tickets: readonly OrderTicket[] = [],
): PriceSlide[] {
  const { OrderPassengers = [], OrderInsurances = [] } = order;
  const fees = (readVariables(order.Variables)['orderFees'] ?? {}) as Record<string, Fee[]>;
  return tickets.map(({ Id = '', Key, StatusName = '', Passenger }) => {
    const lines = items
      .filter((item) => item.Key === Key)
      .map(({ Name: name, Amount: amount }) => ({ name, amount }));
    const insurances = OrderInsurances.filter(
      ({ TravelKey, Status }) => TravelKey === Key && !ended.includes(Status),
    ).map(({ Name: name, Premium: amount }) => ({ name, amount }));
    const ownFees = fees[Id]?.map(({ Value: amount }) => ({ amount }));
    return {
      id: Id,
      passenger: OrderPassengers.find((one) => Passenger && one.Id === Passenger.Id)?.Name,
      statusName: StatusName,
      rows: [...lines, ...insurances],
      total: (ownFees && sum([...ownFees, ...insurances])) || sum([...lines, ...insurances]),
    };
  });
}

interface Fee {
  Name?: string;
  Value?: Amount;
}

/** What is no amount does not count. */
const sum = (rows: readonly { amount: Amount }[]): number =>
  add(...rows.map(({ amount }) => amount).filter((amount) => Number.isFinite(Number(amount))));
