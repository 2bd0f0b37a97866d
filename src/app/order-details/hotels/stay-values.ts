/*
 * Turns a hotel stay and its order into the values to show, Chinese and English side by side.
 * stayValues has stayOf count the booked and the actual period, picks the room's own fare out of
 * the order's money lines and reads the trouble from the stay's variables. guestsAbroad works
 * apart from it, on all rooms of an order: of LI/YU,CHEN/LI it keeps YU/CHEN|LI, as othersOf cuts
 * up to the first slash and then swaps one slash and one comma.
 */
import { dayOf, daysBetween } from '~/core/helper/dates';
import { add, amountText } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import { OrderItemHelper } from '~/core/orders/order-item-helper';
import { HotelPaymentType, OrderHotelType } from '~/core/records/order-enums';
import type { OrderEntity, OrderHotelEntity } from '~/core/records/orders';
import { remark } from '../base/facts';

/**
 * A type without an entry here, or no type at all, ends as 月结 in stayValues.
 */
const payments: Partial<Record<number, readonly [string, string]>> = {
  [HotelPaymentType.SelfPay]: ['到店付', 'Pay at hotel'],
  [HotelPaymentType.Prepay]: ['预付', 'Prepay'],
};

/** The days and nights of a period; nothing while one of its days is missing. */
export function stayOf(title: string, begin?: string, end?: string, leastNights = 0) {
  // Only the days go into the count, so 21:00 to 06:00 the next morning is one night.
  const [from, to] = [dayOf(begin), dayOf(end)];
  if (!from || !to) return undefined;
  // A stay within one day gives 0 nights, or 1 when leastNights is 1. The absolute value keeps the
  // count from going negative when the days come in reverse order.
  return { title, from, to, nights: Math.max(leastNights, Math.abs(daysBetween(from, to))) };
}

/** What a stay says, in either language. A company counts a stay of one day as one night. */
export function stayValues(hotel: OrderHotelEntity, order: OrderEntity, leastNights = 0) {
  const { Breakfast = 0, HotelContact = '', PaymentType } = hotel;
  const booked = stayOf('入离日期', hotel.BeginDate, hotel.EndDate, leastNights);
  const actual = stayOf('实际入离', hotel.CheckinTime, hotel.CheckoutTime, leastNights);
  const exception = String(readVariables(hotel.Variables)['ExceptionMessage'] ?? '');
  // The tag must be equal, not just similar, so a HotelOnlineFee line of the same room stays out
  // of the fare.
  const fare = (order.OrderItems ?? []).filter(
    ({ Key, Tag }) => Key === hotel.Key && Tag === OrderItemHelper.Hotel,
  );
  const fareAmount = add(...fare.map(({ Amount }) => Amount));
  const [payment, paymentEn] = payments[Number(PaymentType)] ?? ['月结', '月结'];
  // When one day of a period is missing, booked or actual is undefined, while begin, end, checkin
  // and checkout still give the single day that is known.
  return {
    id: hotel.Id,
    name: { text: hotel.HotelName, isStrong: true },
    nameEn: hotel.HotelName,
    room: `${hotel.RoomName ?? ''} ${Breakfast > 0 ? `${Breakfast}份` : '无'}早餐`,
    roomEn: hotel.RoomName,
    breakfasts: Breakfast,
    status: { text: hotel.StatusName, note: remark(exception) },
    booked: booked && { stay: booked },
    actual: actual && `${actual.from} 至 ${actual.to} ${actual.nights}晚`,
    begin: dayOf(hotel.BeginDate),
    end: dayOf(hotel.EndDate),
    checkin: dayOf(hotel.CheckinTime),
    checkout: dayOf(hotel.CheckoutTime),
    address: hotel.HotelAddress,
    payment,
    paymentEn,
    fare: { text: fareAmount, isPrice: true },
    fareEn: amountText(fareAmount),
    invoice: hotel.HotelInvoice,
    phone: HotelContact,
    exception,
    rules: hotel.RuleDescription && { html: hotel.RuleDescription },
  };
}

/** The other guests of all rooms abroad. */
export const guestsAbroad = ({ OrderHotels = [] }: OrderEntity): string =>
  OrderHotels.filter(({ Type }) => Type === OrderHotelType.International)
    .flatMap(({ CustomerName = '', ChildrenName = '' }) => [
      CustomerName.includes(',') ? othersOf(CustomerName) : '',
      ChildrenName.replace(',', '/'),
    ])
    .filter(Boolean)
    .join('\n');

/** The first guest is the traveller himself. */
const othersOf = (names: string): string =>
  names
    .slice(names.indexOf('/') + 1)
    .replace('/', '|')
    .replace(',', '/');
