/*
 * Leaves one clean route in `startParams`, which must be filled before: `unroutehome=true#route`
 * wins, then a `path` in the query, then the address below the page's base.
 */
import { hostInfo } from '~/core/helper/host-info';
import { getNormalizedPath } from './address';
import { startParams } from './start-params';
import { setStyle } from './style';

/** Settles which route the start-up query opens, and outside the app the style. */
export function processPath(address = location.href): void {
  if (hostInfo.host !== 'app') setStyle(startParams['style'] ?? '');
  const home = new URL('.', document.baseURI).href;
  startParams['path'] ||= getNormalizedPath(address.replace(home, '/'));
  const [skipsHome, path] = (startParams['unroutehome'] ?? '').split('#');
  if (path !== undefined && skipsHome!.toLowerCase().includes('true')) {
    Object.assign(startParams, { unroutehome: skipsHome, path });
  }
  // A `path` from the query may bring slashes and a query: "/tmc-hotel-search?x=1" becomes
  // "tmc-hotel-search".
  startParams['path'] = getNormalizedPath(startParams['path']);
}
