/*
 * Checks the three address functions on their own: which addresses may enter a frame, what is
 * appended to them, and when a foreign host is named.
 */
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { frameAddress, pageAddress, strangeSite } from './page-address';

// A colon counts as the end of a scheme only before the first "/", "?" or "#", so
// "/pages/x?to=a:b" passes as a path.
it.each([
  ['https://a.example/x', true],
  ['/pages/x?to=a:b', true],
  ['javascript:alert(1)', false],
  ['java\tscript:alert(1)', false],
  [' data:text/html,x', false],
  ['file:///etc/passwd', false],
])('an address such as %s may stand in a frame: %s', (url, isAllowed) => {
  expect(frameAddress(url)).toBe(isAllowed ? url : '');
});

it('a page is told where it stands and in which language, once', () => {
  vi.spyOn(hostInfo, 'system', 'get').mockReturnValue('ios');
  vi.spyOn(CoreHelper, 'getLanguage').mockReturnValue('en');
  // Marks already present are left alone; "language=cn" contains "lang" and so counts as one. The
  // third address arrives encoded, and its lone "%" has to survive decoding.
  const cases = [
    ['https://a/?x=1', 'https://a/?x=1&opentype=iframe&isIos=true&lang=en'],
    ['https://a/?language=cn&isIos=0', 'https://a/?language=cn&isIos=0&opentype=iframe'],
    ['https%3A%2F%2Fa%2F%3Flang%3D100%25', 'https://a/?lang=100%&opentype=iframe&isIos=true'],
    ['javascript%3Aalert(1)', ''],
  ];
  expect(cases.map(([given]) => pageAddress(given))).toEqual(cases.map(([, made]) => made));
});

it('the site of a stranger’s page is named, however its address is written', () => {
  const addresses = ['https://stranger.test/x', '//stranger.test/x', '/\\stranger.test/x'];
  expect(addresses.map(strangeSite)).toEqual(addresses.map(() => 'stranger.test'));
  // The last 24 characters remain: ".stranger.test" takes 14, which leaves ten times "a" behind
  // the ellipsis.
  const long = `https://h5.example.com.${'a'.repeat(50)}.stranger.test/`;
  expect(strangeSite(long)).toMatch(/^…a+\.stranger\.test$/);
  expect(['', '/help', 'https://h5.example.com/'].map(strangeSite)).toEqual(['', '', '']);
});
