import { handles } from '~/core/helper/handles';
import { hostInfo } from '~/core/helper/host-info';
import { getAppDomain, getCookieDomain } from '~/core/helper/site-domain';
import { getTicket } from '~/core/helper/ticket';
import { getTicketName } from '~/core/api/stamp';

const settings: { hosts: string[] } = { hosts: [] };

function hostName(url: string): string {
  try {
    return new URL(url).hostname;
  } catch {
    return '';
  }
}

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
  const host = webAddress(url) && hostName(url);
  if (!host) return false;
  // Never the domain that the start-up query names: a link could claim any.
  const domains = [getAppDomain(), hostInfo.host === 'app' ? '' : getCookieDomain()];
  return (
    [hostName(handles.CONFIG.getApiUrl()), ...settings.hosts].includes(host) ||
    domains.some((domain) => domain && (host === domain || host.endsWith(`.${domain}`)))
  );
}

/**
 * The address with these parameters, before its "#". One that it already has gets the new value, or
 * stays as it is with `unlessPresent`; names count whatever their case.
 */
export function withQuery(
  url: string,
  params: Record<string, string | number | boolean>,
  { unlessPresent = false } = {},
): string {
  const [, page = '', query, hash = ''] = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s.exec(url) ?? [];
  const nameOf = (pair: string) => pair.split('=')[0]!.toLowerCase();
  const given = (query ?? '').split('&').filter((pair) => pair);
  const names = new Set(given.map(nameOf));
  const added = Object.entries(params).filter(
    ([name]) => !(unlessPresent && names.has(name.toLowerCase())),
  );
  const replaced = new Set(added.map(([name]) => name.toLowerCase()));
  const pairs = [
    ...given.filter((pair) => !replaced.has(nameOf(pair))),
    ...added.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`),
  ];
  return `${page}${pairs.length ? `?${pairs.join('&')}` : ''}${hash}`;
}

/** The address with the login ticket, when it is the system's own; else as it is. */
export function withTicket(url: string): string {
  const ticket = getTicket();
  return ticket && isOwnHost(url) ? withQuery(url, { [getTicketName()]: ticket }) : url;
}
