/*
 * Runs pairs of versions through both update decisions at once, so each row also shows that a
 * bundle and a package are not wanted together.
 */
import { isHotUpdate, isPackageUpdate, sameLine } from './versions';

// 3.10.0 against 3.9.5 needs numbers: as text, "10" would sort before "9".
test.each([
  // server, installed, bundle, package
  ['3.6.12', '3.6.10', true, false],
  ['3.6.9', '3.6.10', true, false], // a roll-back
  ['3.6.10', '3.6.10', false, false],
  ['3.7.0', '3.6.10', false, true],
  ['3.10.0', '3.9.5', false, true],
  ['4.0.0', '3.10.2', false, true],
  ['3.10.0', '4.0.0', false, false],
  ['3.6', '3.6.10', false, true],
  ['3.6.10', '', false, true],
  ['', '3.6.10', false, true],
])('server %s, installed %s', (server, installed, hot, appPackage) => {
  expect(isHotUpdate(server, installed)).toBe(hot);
  expect(isPackageUpdate(server, installed)).toBe(appPackage);
});

test('two versions are of one line when major and minor agree', () => {
  expect(sameLine('3.6.12', '3.6.15')).toBe(true);
  // Read as decimals, 3.10 and 3.1 would be equal; compared part by part, 10 differs from 1.
  expect(sameLine('3.10.1', '3.1.1')).toBe(false);
});
