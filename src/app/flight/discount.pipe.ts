/*
 * Turns a fare's share into text. The pipe only hands its value to the function, which plain code
 * can call as well.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';

/** A fare as a share of the full fare: 0.85 reads "8.5折". */
@Pipe({ name: 'discount' })
export class DiscountPipe implements PipeTransform {
  transform(discount: number | string | undefined): string {
    return discountText(discount);
  }
}

export function discountText(discount: number | string | undefined): string {
  const share = Number(discount);
  // Text that is no number, such as '特价', comes back unchanged; an empty string counts as 0 and
  // reads as full price.
  if (Number.isNaN(share)) return String(discount ?? '');
  return share > 0 && share < 1
    ? (share * 10).toFixed(1).replace('.0', '') + LanguageHelper.getDiscountTip()
    : LanguageHelper.getFullPriceTip();
}
