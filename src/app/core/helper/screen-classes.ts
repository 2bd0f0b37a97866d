import type { Type } from '@angular/core';

/** Screens that are opened from places which do not import them. */
export type ScreenName =
  | 'AccountMobilePage'
  | 'AccountPasswordPage'
  | 'AddPassengerTravelformNumberComponent'
  | 'OpenUrlComponent'
  | 'CalendarComponent'
  | 'GetUserPermissionsComponent'
  | 'TypedDocumentComponent';

export type ScreenLoaders = Partial<Record<ScreenName, () => Promise<Type<unknown>>>>;

const loaders: ScreenLoaders = {};

export function registerScreens(screens: ScreenLoaders): void {
  Object.assign(loaders, screens);
}

export const hasScreen = (name: ScreenName): boolean => !!loaders[name];

/** The class of a screen, loaded when it is first asked for. */
export async function screenClass(name: ScreenName): Promise<Type<unknown>> {
  const load = loaders[name];
  if (!load) throw new Error(`No screen is registered as ${name}`);
  return load();
}
