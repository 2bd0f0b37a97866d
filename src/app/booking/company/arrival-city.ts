import type { Params } from '@angular/router';
import type { TrafficlineEntity } from '~/core/records/places';
import { within } from '~/core/time/within';

/** How long an ordered journey waits for the list of places. */
const patience = 3000;

/**
 * The city where an ordered journey ends, for the screen that offers hotels there. The last search may have
 * been for the way back: its destination stands in only where the place is not known.
 */
export async function arrivalCity(
  code: string | undefined,
  places: Promise<TrafficlineEntity[]>,
  searched: TrafficlineEntity | undefined,
): Promise<Params> {
  const all = await within(patience, places, () => []).catch(() => []);
  const place = all.find(({ Code }) => Code === code) ?? searched;
  return { cityCode: place?.CityCode, cityName: place?.CityName };
}
