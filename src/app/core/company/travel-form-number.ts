import { CoreHelper } from '~/core/helper/core-helper';

/** The start-up parameters that carry a travel form. */
const parameters = ['travelnumber', 'travelformid'];

/** The number of the travel form that the app was started with. */
export function getTravelFormNumberFromQueryParamers(): string | undefined {
  const given = Object.entries(CoreHelper.getQueryParamers());
  const values = parameters.map(
    (name) => given.find(([key, value]) => key.toLowerCase() === name && value)?.[1],
  );
  return values.find(Boolean);
}

export function clearTravelFormNumberFromQueryParamers(): void {
  for (const name of Object.keys(CoreHelper.getQueryParamers())) {
    if (parameters.includes(name.toLowerCase())) CoreHelper.removeQueryParamers(name);
  }
}
