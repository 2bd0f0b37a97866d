import { readVariables } from '~/core/helper/variables';
import type { HotelVariables } from '~/core/records/hotels';
import type { HotelDayPrice, HotelListReply } from '../model/hotel-records';
import { publicPriceOf } from './hotel-facts';

const noHotels = '未找到符合条件的酒店，请修改条件重新查询';

/** How many hotels there are around a point, and how many of them a map shows. */
export function countTip({ DataCount = 0, HotelDayPrices = [] }: HotelListReply): string {
  const shown = HotelDayPrices.length;
  if (!shown) return noHotels;
  return DataCount > shown
    ? `共${DataCount}家酒店,显示前${shown}家酒店`
    : `共${DataCount || shown}家酒店`;
}

/** The cheapest first; those of one price stay as they came, those without one come last. */
export function byPrice(rows: readonly HotelDayPrice[]): HotelDayPrice[] {
  const price = (row: HotelDayPrice) => Number(publicPriceOf(row) ?? Number.MAX_VALUE);
  return [...rows].sort((one, other) => price(one) - price(other));
}

/** The hotel with how far it is from a place, as its row tells it. */
export function withDistance(
  row: HotelDayPrice,
  place = '',
  metres: number | undefined,
): HotelDayPrice {
  if (!row.Hotel || metres === undefined) return row;
  const GeoDistance = `${place},${(Math.ceil(metres) / 1000).toFixed(1)}`;
  const known = readVariables<HotelVariables>(row.Hotel.Variables);
  return {
    ...row,
    Hotel: { ...row.Hotel, Variables: JSON.stringify({ ...known, GeoDistance }) },
  };
}
