import { amountText, multiply } from '~/core/helper/money';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';

/** A line for one traveller, or one room, as it counts for all of them. */
export const timesOf = ({ text, amount }: PriceLine, count: number): PriceLine =>
  amount === undefined || count < 2
    ? { text, amount }
    : { text: `${text} ${amountText(amount)}元×${count}`, amount: multiply(amount, count) };
