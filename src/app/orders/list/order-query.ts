import { typedName, typedNumber } from '~/core/member/typed-document';
import type { OrderQueryEntity, OrderSearchCondition } from '~/core/orders/order-records';

/** What the server is asked for a search; the form's own fields go along. */
export function transformSearchCondition(condition: OrderSearchCondition): OrderQueryEntity {
  const { fromDate, toDate, fromCity, toCity } = condition;
  const [fromCityName, toCityName] = [condition.fromCityName?.trim(), condition.toCityName?.trim()];
  const passengerName = condition.passengerName && typedName(condition.passengerName);
  return {
    ...condition,
    ...(fromDate && { StartDate: fromDate }),
    ...(toDate && { EndDate: toDate }),
    Id: condition.orderNumber && typedNumber(condition.orderNumber),
    Status: condition.orderStatus,
    Passenger: passengerName,
    PageIndex: condition.pageIndex ?? 0,
    ...(passengerName && { Orders: [{ OrderPassengers: [{ Name: passengerName }] }] }),
    ...(fromCity && { FromCityName: fromCity.CityName || fromCity.Nickname }),
    ...(toCity && { ToCityName: toCity.CityName || toCity.Nickname }),
    ...(fromCityName && { OrderTrips: [{ FromName: fromCityName }] }),
    ...(toCityName && { OrderTrips: [{ ToName: toCityName }] }), // the arrival counts alone
  };
}
