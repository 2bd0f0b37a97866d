import { describe, expect, it } from 'vitest';
import { add, amountText, div, isAmount, multiply } from './money';

describe('money', () => {
  it.each([
    [add(0.1, 0.2), 0.3],
    [add(680.1, 720.2, '50.05'), 1450.35],
    [add('1200', undefined, null, ''), 1200],
    [add(), 0],
    [add(-3.3, 1.1), -2.2],
    [add(1e-7, 1), 1.0000001],
    [add(1e21, 1), 1e21],
    [multiply(19.9, 3), 59.7],
    [multiply('1.005', 100), 100.5],
    [div(0.3, 0.1), 3],
    [div(60, 3), 20],
    [div(19.9, 3), 199 / 30],
    [add('无', 1), NaN],
    [amountText('138.0'), '138'],
    [amountText(419.5), '419.50'],
    [amountText(482.90000000000003), '482.90'],
    [amountText('1.005'), '1.01'],
    [amountText(-0.001), '0'],
    [amountText('299~329'), '299~329'],
    [amountText(undefined), ''],
  ])('case %#', (result, expected) => expect(result).toBe(expected));

  it('tells amounts from what is none', () => {
    expect([0, '0', '680.10', -5].map(isAmount)).not.toContain(false);
    expect([undefined, null, '', ' ', '1,200', NaN].map(isAmount)).not.toContain(true);
  });
});
