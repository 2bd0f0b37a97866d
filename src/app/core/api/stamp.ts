import { getTimestamp } from '~/core/helper/dates';
import { getDomain } from '~/core/helper/site-domain';
import { getTicket } from '~/core/helper/ticket';
import { isHandedOn, startParams } from '~/core/start/start-params';
import { getLanguage } from '~/core/start/style';

/** What the client itself writes on a request: a link may not set it. */
const ownFields = new Set([
  ...['Timestamp', 'Language', 'Ticket', 'TicketName', 'Domain', 'Method', 'Data', 'Version'],
  ...['Token', 'Sign', 'Timeout', 'Url', 'IsForward', 'IsShowLoading', 'LoadingMsg'],
  ...['IsShowMessage', 'IsRedirctLogin', 'IsRedirctNoAuthorize', 'ImageCode', 'ImageValue'],
  ...['x-requested-with', '__proto__', 'constructor', 'prototype'],
]);

/** A server that ignores capitals would take a link's "data" for `Data`. */
const takenNames = new Set([...ownFields].map((name) => name.toLowerCase()));

/** What `Domain` and `Language` say, once more under the link's own names. */
const repeated = new Set(['domain', 'language']);

/** Codes and ids that travel by other ways, or not at all. */
const unsent = new Set([
  ...['wechatcode', 'wechatminicode', 'dingtalkcode', 'wechatopenid', 'dingtalkopenid'],
  ...['style', 'path'],
]);

/** The field that carries the ticket: "ticket", or the name that the start-up query gives. */
export function getTicketName(): string {
  const name = startParams['ticketname'];
  return name && /^[a-z_]\w*$/i.test(name) && !ownFields.has(name) ? name : 'ticket';
}

export interface QueryCopy {
  /** Copies parameters without a value, too. */
  empty?: boolean;
  language?: boolean;
  /** Copies the outside apps' codes and ids, too. */
  codes?: boolean;
}

/** All that the app was started with: for requests that prove who the user is. */
export const wholeQuery: QueryCopy = { empty: true, language: true, codes: true };

/** Copies the start-up query onto a request; it never replaces what the client itself sets. */
export function copyStartQuery(request: object, { empty, language, codes }: QueryCopy = {}): void {
  const ticketName = getTicketName().toLowerCase();
  for (const [name, value] of Object.entries(startParams)) {
    const lower = name.toLowerCase();
    const isTaken = lower === ticketName || (takenNames.has(lower) && !repeated.has(name));
    const isUnsent = (!codes && unsent.has(lower)) || (name === 'language' && !language);
    if (isTaken || isUnsent || (!value && !empty) || isHandedOn(value)) continue;
    Object.assign(request, { [name]: value });
  }
}

/** Writes the current ticket on a request, under the name by which it travels. */
export function stampTicket(request: object): void {
  const name = getTicketName();
  const isNamed = name !== 'ticket';
  Object.assign(request, { Ticket: isNamed ? '' : getTicket(), TicketName: isNamed ? name : '' });
  if (isNamed) Object.assign(request, { [name]: getTicket() });
}

/** What every request carries, whoever sends it. */
export interface Stamped {
  Timestamp: number;
  Language: string;
  Ticket: string;
  TicketName: string;
  Domain: string;
}

/** Stamps a new request with the time, language, ticket, domain and start-up query, in this order. */
export function stampRequest(request: object, copy?: QueryCopy): void {
  Object.assign(request, {
    Timestamp: getTimestamp(),
    Language: getLanguage(),
    Ticket: '',
    TicketName: '',
    Domain: getDomain(),
  } satisfies Stamped);
  copyStartQuery(request, copy);
  stampTicket(request);
}
