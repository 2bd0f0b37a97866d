import { NavigationEnd, Route, Router, Routes } from '@angular/router';
import { handles } from '~/core/helper/handles';
import { getStyle } from '~/core/start/style';

// A screen's other looks stand on routes of their own: "tmc-flight-list_en", "_df" or "_qlv", and
// below "tabs_qlv" the tabs. Which look the user sees follows from the stored style.

/** The route path that an address names: decoded, without its query and outer slashes. */
export function normalizeRoutePath(url: string): string {
  return decodeURIComponent(url).replace(/^\//, '').replace(/\?.*$/s, '').replace(/\/$/, '');
}

/** The path without the suffix of the current style; without a style, without any underscore. */
export function removeStyleSuffix(url: string): string {
  const style = getStyle().replace(/\W/g, '\\$&'); // it may come from a link
  return normalizeRoutePath(url).replace(new RegExp(`_${style}`, 'gi'), '');
}

/** The path with the suffix of the current style. */
export function getStylePath(path: string): string {
  const style = getStyle();
  return removeStyleSuffix(path) + (style && `_${style}`);
}

/** As `getStylePath`, and a tab moves to the tabs of the style. */
export function getVariantPath(url: string): string {
  const path = normalizeRoutePath(url);
  const style = getStyle();
  if (!path.includes('tabs/')) return `${removeStyleSuffix(path)}_${style}`;
  if (!style) return path;
  const segments = path.split('/');
  const tab = segments.slice(segments.indexOf('tabs') + 1).join('/');
  return `tabs_${style}/${getStylePath(tab)}`;
}

/** The path that shows a screen in the current style; nothing when it has no such look. */
export function findVariant(router: Router, url: string): string | undefined {
  const variant = getVariantPath(url);
  const route =
    findRoute(router, variant) ??
    findRoute(router, variant.replace(`tabs_${getStyle()}`, 'tabs')) ??
    findRoute(router, getStylePath(url));
  return route ? targetOf(route) : undefined;
}

/** The path to open for a path or an address of the router, in the current style. */
export const getRoutePath = (url: string): string =>
  (getStyle() && url && findVariant(handles.Router, url)) || url;

/** Where a found route leads: to its redirect, or to itself. */
export const targetOf = ({ path, redirectTo }: Route): string =>
  normalizeRoutePath(typeof redirectTo === 'string' ? redirectTo : path!);

/** A router's routes by their full paths, and how often each was looked up. */
interface Lookups {
  routes: Map<string, Route>;
  counts: Map<string, number>;
}
const lookups = new WeakMap<Router, Lookups>();

/** The configured route with exactly this full path. Throws when redirects run in a circle. */
export function findRoute(router: Router | undefined, path: string): Route | null | undefined {
  if (!router?.config) return undefined;
  let held = lookups.get(router);
  if (!held) {
    const { counts } = (held = { routes: flatten(router.config), counts: new Map() });
    lookups.set(router, held);
    // A circle never reaches a screen.
    router.events.subscribe((event) => event instanceof NavigationEnd && counts.clear());
  }
  const count = (held.counts.get(path) ?? 0) + 1;
  held.counts.set(path, count);
  if (count > 2000) throw new Error(`${path}路由导致循环次数过多`);
  return held.routes.get(path) ?? null;
}

function flatten(routes: Routes, parent = '', found = new Map<string, Route>()) {
  for (const route of routes) {
    const path = [parent, route.path].filter(Boolean).join('/');
    if (route.path && !found.has(path)) found.set(path, { ...route, path });
    if (route.children) flatten(route.children, path, found);
  }
  return found;
}
