import type { Params } from '@angular/router';
import type { TrafficlineEntity } from '~/core/records/places';
import { within } from '~/core/time/within';

/** How long an ordered journey waits for the list of places. */
const patience = 3000;

/**
 * The city where an ordered journey ends, for the screen that offers hotels there. The last search tells
 * nothing of it: it may have been for the way back. Without the place no hotels are offered.
 */
export async function arrivalCity(
  code: string | undefined,
  places: Promise<TrafficlineEntity[]>,
): Promise<Params> {
  const all = await within(patience, places, () => []).catch(() => []);
  const place = all.find(({ Code }) => Code && Code === code);
  return { cityCode: place?.CityCode, cityName: place?.CityName };
}
