import { isOwnHost, webAddress } from '~/core/api/system-hosts';

/** What a code holds: the login of the web site, an invitation to a company, a web page, or a text. */
export type Scanned = 'login' | 'invitation' | 'page' | 'text';

export function scannedKind(text: string): Scanned {
  if (!webAddress(text)) return 'text';
  const address = text.toLowerCase();
  // The login ticket goes there: a code of any other site is an ordinary page.
  if (address.includes('/home/setidentity?key=') && isOwnHost(text)) return 'login';
  return address.includes('/www/index.html?path=hr-invitation') ? 'invitation' : 'page';
}
