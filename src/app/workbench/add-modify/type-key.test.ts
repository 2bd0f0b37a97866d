/*
 * Types each string key by key from empty and compares the result.
 */
import { typeKey } from './type-key';

it.each([
  ['1.05', '1.05'],
  ['0.5', '0.5'],
  ['.5', '5'],
  ['007', '0'],
  ['5..0.0', '5.00'],
  ['120', '120'],
])('keys %s type %s', (keys, typed) => {
  expect(Array.from(keys).reduce(typeKey, '')).toBe(typed);
});
