import { leavesBundle, withBase } from './base-href';

const base = '/_capacitor_file_/data/files/update/www_3_6_12/www/index.html';

test.each([
  ['<base href="/">', false],
  ['<base href="./">', false],
  ['', false],
  ["<base href='/'>", true],
  ['<base target="_top" href="/app/">', true],
  ['<base href="https://example.com/">', true],
])('a page with %s leaves its bundle: %s', (html, leaves) => {
  expect(leavesBundle(withBase(html, base), base)).toBe(leaves);
});
