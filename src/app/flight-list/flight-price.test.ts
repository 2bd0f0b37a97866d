import { expect, it } from 'vitest';
import { FlightPricePipe } from './flight-price.pipe';

it.each([
  [1234.5, undefined, '1235'],
  ['680.4', undefined, '680'],
  [12.3, 2, '12.30'],
  [0, undefined, 0],
  ['面议', undefined, '面议'],
  [undefined, undefined, undefined],
])('shows the price %s with %s decimals as %s', (price, decimals, shown) => {
  expect(new FlightPricePipe().transform(price, decimals)).toBe(shown);
});
