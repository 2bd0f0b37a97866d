import { getAddDaysDate } from '~/core/helper/dates';
import { amountText } from '~/core/helper/money';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { HotelPaymentType } from '~/core/records/order-enums';
import { getAvgPrice, nightsOfPlan, stayPrice } from '~/hotel/rules/room-plan';
import type { PriceEntry, PriceLine } from '~/widgets/booking/price-sheet.component';

export const isPaidThere = (plan?: RoomPlanEntity): boolean =>
  plan?.PaymentType === HotelPaymentType.SelfPay;

/** Night by night. Abroad only their average is known. */
export function nightPrices(
  plan: RoomPlanEntity = {},
  { isAbroad = false, rooms = 1 } = {},
): PriceLine[] {
  const line = (text: string, price: number | string) => ({
    text,
    note: `${rooms}×￥${amountText(price)}`,
  });
  const { BeginDate = '', RoomPlanPrices = [] } = plan;
  if (!isAbroad)
    return RoomPlanPrices.map(({ Date = '', Price }) => line(Date.slice(0, 10), Price));
  return Array.from({ length: nightsOfPlan(plan) }, (_, i) =>
    line(getAddDaysDate(i, BeginDate.slice(0, 10)), getAvgPrice(plan)),
  );
}

/** The same under the price of the whole stay. */
export const nightEntry = (plan: RoomPlanEntity, nights: string, isAbroad = false): PriceEntry => ({
  title: `${nightsOfPlan(plan)}${nights}￥${amountText(stayPrice(plan))}`,
  lines: nightPrices(plan, { isAbroad }),
});

/** How prices are called. */
export interface PriceWords {
  readonly paidThere: string;
  readonly paidHere: string;
  readonly nights: string;
}

/** What a room costs. The order's total holds what is paid at the hotel only abroad. */
export function roomPrice(
  plan: RoomPlanEntity,
  { paidThere, paidHere, nights }: PriceWords,
  isAbroad = false,
): PriceLine[] {
  const isCounted = isAbroad || !isPaidThere(plan);
  const text = `${nightsOfPlan(plan)}${nights}`;
  const total = stayPrice(plan);
  return [
    { text: isPaidThere(plan) ? paidThere : paidHere },
    isCounted ? { text, amount: total } : { text, note: `￥${amountText(total)}` },
    ...nightPrices(plan, { isAbroad }),
  ];
}
