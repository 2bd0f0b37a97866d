import type { NavigationExtras, Params } from '@angular/router';
import { webAddress } from '~/core/api/system-hosts';
import { handles } from './handles';

/** Path segments, or one path. */
export type Commands = string | readonly unknown[];

/** Goes forward to a route. */
export const go = (commands: Commands, extras: NavigationExtras = {}): Promise<boolean> =>
  handles.navController.navigateForward(route(commands), asAddressed(extras));

/** Goes to a route as the new root: nothing lies behind it. */
export const goRoot = (commands: Commands, extras: NavigationExtras = {}): Promise<boolean> =>
  handles.navController.navigateRoot(route(commands), {
    replaceUrl: true,
    ...asAddressed(extras),
  });

/** A screen reads the same query, texts alone, from who opens it and from its address later on. */
const asAddressed = ({ queryParams, ...extras }: NavigationExtras): NavigationExtras => {
  if (!queryParams) return extras;
  const given = Object.entries(queryParams).filter(([, value]) => value != null);
  return {
    ...extras,
    queryParams: Object.fromEntries(given.map(([name, value]) => [name, String(value)])),
  };
};

const route = (commands: Commands) => (typeof commands === 'string' ? commands : [...commands]);

/** Makes the screen that calls it while it is created the first one: nothing lies behind it. */
export function clearNavStack(): void {
  handles.navController.setDirection('root');
}

/** Leaves the app for an address of the web. Browsers may keep it: who comes back sees it anew. */
export function redirect(address: string): void {
  const target = webAddress(address);
  if (!target) return;
  window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
  location.assign(target);
}

export function changeAppTitle(title: string): void {
  document.title = title;
}

/** A page to return to. */
export interface PageTarget {
  path: string;
  queryParams?: Params;
}

const memory: { afterAuthorize?: PageTarget; routeData?: unknown } = {};

/** Remembers the page to open after login. */
export function setToPageAfterAuthorize(target: PageTarget | undefined): void {
  memory.afterAuthorize = target;
}
export const getToPageAfterAuthorize = (): PageTarget | undefined => memory.afterAuthorize;

/** Hands one value to the next screen. */
export function setRouteData(value: unknown): void {
  memory.routeData = value;
}
export const getRouteData = <T>(): T | undefined => memory.routeData as T | undefined;
