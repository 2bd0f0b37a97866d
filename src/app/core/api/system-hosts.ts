import { handles } from '~/core/helper/handles';
import { hostInfo } from '~/core/helper/host-info';
import { getAppDomain, getCookieDomain } from '~/core/helper/site-domain';
import { getTicket } from '~/core/helper/ticket';
import { decode } from '~/core/start/address';
import { getTicketName } from '~/core/api/stamp';

const settings: { hosts: string[] } = { hosts: [] };
/** The sites of pages that the backend gave to a screen in this run. */
const givenSites = new Set<string>();

function parse(url: string): URL | undefined {
  try {
    return new URL(url.trim()); // as `webAddress` does: one address, one verdict
  } catch {
    return undefined;
  }
}

const hostName = (url: string): string => parse(url)?.hostname ?? '';

/** Takes the hosts of the server's settings (`Urls`) for the system's own. */
export function setServerHosts(urls: Record<string, string>): void {
  settings.hosts = Object.values(urls).map(hostName);
}

/** The address when it is one of the web, else nothing: no script, file or app link. */
export function webAddress(text: string | null | undefined): string | undefined {
  const address = text?.trim() ?? '';
  return /^https?:\/\//i.test(address) && hostName(address) ? address : undefined;
}

/** Whether an address belongs to the system, so that it may get the login ticket. */
export function isOwnHost(url: string): boolean {
  const { hostname: host, protocol, username, password } = parse(webAddress(url) ?? '') ?? {};
  const api = handles.CONFIG.getApiUrl();
  // What stands before the host would become the host once the address is decoded: "https://a%2F@b/".
  if (!host || username || password) return false;
  // Whoever shares the network can answer for a host without encryption.
  if (protocol === 'http:' && /^https:/i.test(api)) return false;
  // Never the domain that the start-up query names: a link could claim any.
  const domains = [getAppDomain(), hostInfo.host === 'app' ? '' : getCookieDomain()];
  return (
    [hostName(api), ...settings.hosts].includes(host) ||
    domains.some((domain) => domain && (host === domain || host.endsWith(`.${domain}`)))
  );
}

/**
 * Marks an address that the backend gave a screen for its own use, such as an insurer's page: its site
 * may stand in the app's frames and ask the app for something. Never one from a text, a code or a link.
 */
export function givenPage(url = ''): string {
  const address = webAddress(url) ?? webAddress(decode(url));
  if (address) givenSites.add(new URL(address).origin);
  return url;
}

/** Whether a page may stand in a frame of the installed app, where it can reach the phone. */
export const isTrustedPage = (url: string): boolean =>
  isOwnHost(url) || givenSites.has(parse(url)?.origin ?? '');

/** Whether an address is the installed app's own: it serves stored files, too, and a page of it is the app. */
export const isOfApp = (url: string): boolean =>
  parse(url)?.host === location.host && !isOwnHost(url);

/**
 * The address with these parameters, before its "#". One that it already has gets the new value;
 * names count whatever their case.
 */
export function withQuery(url: string, params: Record<string, string | number | boolean>): string {
  const [, page = '', query, hash = ''] = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s.exec(url) ?? [];
  const nameOf = (pair: string) => pair.split('=')[0]!.toLowerCase();
  const given = (query ?? '').split('&').filter((pair) => pair);
  const added = Object.entries(params);
  const replaced = new Set(added.map(([name]) => name.toLowerCase()));
  const pairs = [
    ...given.filter((pair) => !replaced.has(nameOf(pair))),
    ...added.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`),
  ];
  return `${page}${pairs.length ? `?${pairs.join('&')}` : ''}${hash}`;
}

/** One Latin letter: as "%49", "%2549" or "%u0049", also in more bytes than it needs. */
const letterEscape = /%(?:25)*(?:u00|(?:c1|e0%81|f0%80%81)%)?([\da-b][\da-f])/gi;

/**
 * Reads each escape by itself, and what comes out of it: a broken one hides nothing. Nor do tabs and line
 * breaks: frames read an address once decoded, and browsers leave them out.
 */
function readLetters(text: string): string {
  const read = text.replace(letterEscape, (_, digits: string) => {
    const code = parseInt(digits, 16);
    if (code < 0x20) return '';
    return String.fromCharCode(code < 0x80 ? code : code - 0x40);
  });
  return read === text ? text : readLetters(read);
}

/**
 * Whoever opens it with a ticket logs in the maker of its key: only a scan may, once the user has agreed.
 * What stands in the query counts, too: the page may lead there.
 */
export const isWebLogin = (url: string): boolean =>
  readLetters(parse(url)?.href ?? '')
    .toLowerCase()
    .includes('setidentity');

/** Whether the login ticket may go to an address: one of the system's own that logs nobody in. */
export const mayHaveTicket = (url: string): boolean => isOwnHost(url) && !isWebLogin(url);

/** The address with the login ticket, where it may have that; else as it is. */
export function withTicket(url: string): string {
  const ticket = getTicket();
  return ticket && mayHaveTicket(url) ? withQuery(url, { [getTicketName()]: ticket }) : url;
}
