/**
 * NOW=2027-01-05T12:00 has the journeys run then, by China's clock: `Date` moves alike in the tests, in the
 * stand-in and in the pages.
 */
const { NOW, NOW_SHIFT } = process.env;

export const shift = Number(NOW_SHIFT ?? (NOW ? Date.parse(`${NOW}+08:00`) - Date.now() : 0));

export function shiftDate(by: number): void {
  const RealDate = Date;
  globalThis.Date = class extends RealDate {
    constructor(...given: []) {
      super(...((given.length ? given : [RealDate.now() + by]) as []));
    }
    static override now(): number {
      return RealDate.now() + by;
    }
  } as DateConstructor;
}

if (shift) {
  process.env['NOW_SHIFT'] = String(shift); // for the processes that this one starts
  shiftDate(shift);
}
