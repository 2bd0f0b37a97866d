import { isNoDate } from '~/core/helper/dates';
import { readVariables, withVariables } from '~/core/helper/variables';
import type { OrderEntity } from '~/core/records/orders';
import type { TripEntity } from '~/core/records/trip';
import type { OrderDetailEntity, OrderTaskEntity } from '~/core/orders/order-records';

/** The status itself stands in for a missing text. */
export const withStatusName = <T extends { Status?: unknown; StatusName?: string }>(
  record: T,
): T => ({
  ...record,
  StatusName: record.StatusName || String(record.Status ?? ''),
});

/** An order's detail as the screens read it. Replies without an order pass unchanged. */
export function readOrderDetail<T extends OrderDetailEntity>(detail: T): T {
  if (!detail?.Order) return detail;
  const { Order, OrderPassengers, Histories } = detail;
  return {
    ...detail,
    Order: withVariables(withStatusName(withPassengers(Order, OrderPassengers))),
    Histories: Histories?.map((one) =>
      isNoDate(one.ExpiredTime) ? { ...one, ExpiredTime: '' } : one,
    ),
  };
}

/** Details name the travellers beside the order. */
export const withPassengers = (
  order: OrderEntity,
  OrderPassengers: OrderDetailEntity['OrderPassengers'],
): OrderEntity => (order.OrderPassengers?.length ? order : { ...order, OrderPassengers });

export const readTask = (task: OrderTaskEntity): OrderTaskEntity => ({
  ...withStatusName(task),
  VariablesObj: { ...readVariables(task.Variables), TaskUrl: task.HandleUrl },
});

/** The traveller's masked number stands on some trips beside him. */
export const readTrip = (trip: TripEntity): TripEntity => {
  const { Passenger, HideCredentialsNumber } = trip;
  if (!Passenger || Passenger.HideCredentialsNumber || !HideCredentialsNumber) return trip;
  return { ...trip, Passenger: { ...Passenger, HideCredentialsNumber } };
};
