/*
 * Checks a table of texts against the kind that scannedKind gives them.
 */
import { CoreHelper } from '~/core/helper/core-helper';
import { type Scanned, scannedKind } from './scanned-text';

// The first two rows ask for the same path, but only the app's own host makes a login.
it.each<[text: string, kind: Scanned]>([
  [`${CoreHelper.getApiUrl()}/Home/SetIdentity?key=1`, 'login'],
  ['https://stranger.example/home/setidentity?key=1', 'page'],
  ['HTTPS://a.example/www/index.html?path=hr-invitation&hrid=1', 'invitation'],
  ['HTTP://a.example', 'page'],
  ['javascript:alert("/home/setidentity?key=")', 'text'],
  ['6901234567892', 'text'],
  ['', 'text'],
])('%s is for %s', (text, kind) => expect(scannedKind(text)).toBe(kind));
