/*
 * Pins the texts of two pipes by calling their transform directly, including empty strings,
 * undefined and shares outside the range from 0 to 1.
 */
import { describe, expect, it } from 'vitest';
import { DiscountPipe } from './discount.pipe';
import { FlightMealTypePipe } from './flight-meal-type.pipe';

describe('flight pipes', () => {
  it.each([
    [0.85, '8.5折'],
    [0.8, '8折'],
    [0.999, '10折'],
    ['0.75', '7.5折'],
    [1, '全价'],
    [0, '全价'],
    [1.2, '全价'],
    ['', '全价'],
    ['特价', '特价'],
    [undefined, ''],
  ])('shows a discount of %j as %s', (discount, text) =>
    expect(new DiscountPipe().transform(discount)).toBe(text),
  );

  // Undefined and an empty code must stay apart: the first is unknown, the second means no meal.
  it.each([
    [undefined, '其他'],
    ['', '无餐食'],
    ['l', '有餐食'],
    ['N', '有餐食'],
  ])('shows the meal code %j as %s', (code, text) =>
    expect(new FlightMealTypePipe().transform(code)).toBe(text),
  );
});
