import type { FoundPlace, MapPoint } from '~/platform/map/map-provider';
import type { HotelConditionModel } from '../model/hotel-conditions';
import { type HotelPanels, placeAreas } from './hotel-panels';

/** The point that a map of hotels begins at, with the name that distances are told from. */
export interface SearchPoint extends MapPoint {
  address: { street?: string };
}

/** The names of the place that is chosen: a station stands under its line. */
export function placePath(
  { place }: HotelPanels,
  conditions: HotelConditionModel | null | undefined,
): string[] {
  const area = place && placeAreas(conditions ?? {}).find(({ tag }) => tag === place.area);
  const line = area?.lines?.find(({ label }) => label === place?.line);
  const item = (line ?? area)?.items.find(({ id }) => id === place?.id);
  return [line?.label, item?.label].filter((label) => label !== undefined);
}

/** Of the places that a map finds, the one that is meant. */
export const bestPlace = (
  places: readonly FoundPlace[] | null,
  name: string | undefined,
): MapPoint | undefined =>
  places?.find(({ isAccurate, title }) => isAccurate || (!!name && title === name))?.point;
