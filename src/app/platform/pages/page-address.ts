import { isTrustedPage, webAddress, withQuery } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { decode } from '~/core/start/address';

/** Lets an address into a frame when it is one of the web, or a path of the app's own site; else empty. */
export function frameAddress(text = ''): string {
  const hasScheme = /^[^/?#]*:/.test(text);
  return hasScheme ? (webAddress(text) ?? '') : text;
}

/** The address of a page with what tells it that it stands in the app's frame, and in which language. */
export function pageAddress(text = ''): string {
  const url = frameAddress(decode(text));
  if (!url) return '';
  // The route of such a page looks for its query behind the "#".
  const [page, route] = url.split(/(?=#.*\/)/s) as [string, string?];
  const marks = {
    ...(!url.includes('opentype=iframe') && { opentype: 'iframe' }),
    ...(CoreHelper.isIos && !url.includes('isIos') && { isIos: true }),
    ...(!url.includes('lang') && { lang: CoreHelper.getLanguage() }),
  };
  return route ? `${page}#${withQuery(route.slice(1), marks)}` : withQuery(page, marks);
}

/**
 * The site of a stranger's page; empty for all others. The user has to see it: framed under the app's own
 * address, such a page could pass for its login.
 */
export function strangeSite(address: string): string {
  const { href, host } = Object.assign(document.createElement('a'), { href: address });
  if (host === location.host || isTrustedPage(href)) return '';
  // Whose it is stands at its end: "h5.example.com.stranger.test".
  return host.length > 24 ? `…${host.slice(-24)}` : host;
}
