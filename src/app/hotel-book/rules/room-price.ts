import { daysBetween } from '~/core/helper/dates';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { PriceEntry, PriceLine } from '~/widgets/booking/price-sheet.component';

export const isPaidThere = (plan?: RoomPlanEntity): boolean =>
  plan?.PaymentType === HotelPaymentType.SelfPay;

export const nightsOfPlan = ({ BeginDate = '', EndDate = '' }: RoomPlanEntity = {}): number =>
  BeginDate && EndDate ? daysBetween(BeginDate.slice(0, 10), EndDate.slice(0, 10)) : 0;

/** Night by night. */
export const nightPrices = ({ RoomPlanPrices = [] }: RoomPlanEntity = {}): PriceLine[] =>
  RoomPlanPrices.map(({ Date = '', Price }) => ({
    text: Date.slice(0, 10),
    note: `1×￥${Price}`,
  }));

/** The same under the price of the whole stay. */
export const nightEntry = (plan: RoomPlanEntity, nights: string): PriceEntry => ({
  title: `${nightsOfPlan(plan)}${nights}￥${plan.TotalAmount}`,
  lines: nightPrices(plan),
});

/** How prices are called. */
export interface PriceWords {
  readonly paidThere: string;
  readonly paidHere: string;
  readonly nights: string;
}

/** What a room costs. `isCounted`: the order's total holds it. */
export function roomPrice(
  plan: RoomPlanEntity,
  { paidThere, paidHere, nights }: PriceWords,
  isCounted = !isPaidThere(plan),
): PriceLine[] {
  const text = `${nightsOfPlan(plan)}${nights}`;
  const total = plan.TotalAmount ?? 0;
  return [
    { text: isPaidThere(plan) ? paidThere : paidHere },
    isCounted ? { text, amount: total } : { text, note: `￥${total}` },
    ...nightPrices(plan),
  ];
}
