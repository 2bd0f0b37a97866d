import { isAmount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import type { HotelEntity, HotelVariables } from '~/core/records/hotels';
import type { HotelDayPrice } from '../model/hotel-records';

/** A mark for each star: 1 for a whole one, 0.5 for a half. */
export function starsOf(category: HotelEntity['Category']): number[] {
  const stars = Math.min(5, Number(category) || 0);
  const whole = Math.floor(stars);
  return [...Array<number>(whole).fill(1), ...(stars > whole ? [0.5] : [])];
}

/** The price of a night, from which the hotel can be had. */
export function priceOf({ Hotel, AvgPrice }: HotelDayPrice): string | number | undefined {
  const { AvgPrice: listed } = readVariables<HotelVariables>(Hotel?.Variables);
  return [listed, Hotel?.AvgPrice, AvgPrice].find(isAmount);
}

/** The same in the lists and maps of individual users: there the row's own price counts. */
export const publicPriceOf = (row: HotelDayPrice): string | number | undefined =>
  isAmount(row.AvgPrice) ? row.AvgPrice : priceOf(row);

/** How far it is from the place that was searched; nothing when that is not known. */
export function distanceOf(
  hotel: HotelEntity | undefined,
): { name: string; distance: string } | undefined {
  const { GeoDistance: text } = readVariables<HotelVariables>(hotel?.Variables);
  if (!text) return undefined;
  const comma = text.indexOf(',');
  return { name: text.slice(0, Math.max(0, comma)), distance: text.slice(comma + 1) };
}
