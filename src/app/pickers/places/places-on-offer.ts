import { CoreHelper } from '~/core/helper/core-helper';
import { stillHere } from '~/core/screen/still-here';
import type { CityPickerOptions } from './city-picker.records';

/** How long a tap may stay without an answer, in milliseconds. */
const patience = 500;

/** Places could not be loaded, and none were kept from before. */
export const placesMissing = '数据获取失败，请稍后重试';

/**
 * What a picker offers, once it has been loaded. Nothing when the user has left the screen meanwhile:
 * no picker opens over the next one; nor when there is nothing to choose from, which he is told.
 */
export async function placesOnOffer<T extends Partial<CityPickerOptions>>(
  load: Promise<T>,
): Promise<T | undefined> {
  const isHere = stillHere();
  const waiting = setTimeout(() => void CoreHelper.toast('正在加载...'), patience);
  const places = await load.finally(() => clearTimeout(waiting));
  if (!isHere()) return undefined;
  const { domesticAirports, internationalAirports, cities } = places;
  if ([domesticAirports, internationalAirports, cities].some((list) => list?.length)) return places;
  void CoreHelper.alert(placesMissing);
  return undefined;
}
