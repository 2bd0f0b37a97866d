import { CoreHelper } from '~/core/helper/core-helper';
import type { TravelFormEntity } from '~/core/records/travel-form';

/** The start-up parameters that carry a travel form. */
const parameters = ['travelnumber', 'travelformid'];

const started = (name: string): string | undefined =>
  Object.entries(CoreHelper.getQueryParamers()).find(
    ([key, value]) => key.toLowerCase() === name && value,
  )?.[1];

/** The number of the travel form that the app was started with, else its id. */
export const getTravelFormNumberFromQueryParamers = (): string | undefined =>
  parameters.map(started).find(Boolean);

/** Its number alone, for the user to read; empty without one. */
export const startedTravelNumber = (): string => started('travelnumber') ?? '';

/** Its id alone; empty without one. */
export const startedTravelFormId = (): string => started('travelformid') ?? '';

/** Whether the app was started with this form. */
export function isStartedTravelForm({ TravelFormId, TravelNumber }: TravelFormEntity): boolean {
  const number = getTravelFormNumberFromQueryParamers();
  return !!number && [TravelFormId, TravelNumber].includes(number);
}

export function clearTravelFormNumberFromQueryParamers(): void {
  for (const name of Object.keys(CoreHelper.getQueryParamers())) {
    if (parameters.includes(name.toLowerCase())) CoreHelper.removeQueryParamers(name);
  }
}
