import type { TrainSeat } from '~/core/records/trains';
import { TrainSeatType } from '~/train/model/train-records';

export type SeatLetter = 'A' | 'B' | 'C' | 'D' | 'F';

/** The letters on the two sides of the aisle. */
type Sides = readonly [readonly SeatLetter[], readonly SeatLetter[]];

/** The classes whose travellers may wish for a place. */
const classes: Partial<Record<TrainSeatType, { name: string; sides: Sides }>> = {
  [TrainSeatType.SecondClassSeat]: {
    name: '二等座',
    sides: [
      ['A', 'B', 'C'],
      ['D', 'F'],
    ],
  },
  [TrainSeatType.FirstClassSeat]: {
    name: '一等座',
    sides: [
      ['A', 'C'],
      ['D', 'F'],
    ],
  },
  [TrainSeatType.BusinessSeat]: { name: '商务座', sides: [['A', 'C'], ['F']] },
  [TrainSeatType.SpecialSeat]: { name: '特等座', sides: [['A', 'C'], ['F']] },
};

/** Where the letters stand in a line of the carriage; nothing for classes without a choice. */
export const seatLine = (seat: TrainSeat | undefined) =>
  classes[Number(seat?.SeatType) as TrainSeatType];

export const hasSeatLetters = (seat: TrainSeat | undefined): boolean => !!seatLine(seat);

/** The wish, unless the class has no such place. */
export const wishIn = (seat: TrainSeat | undefined, letter = ''): string =>
  seatLine(seat)
    ?.sides.flat()
    .includes(letter as SeatLetter)
    ? letter
    : '';

/** What a letter stands for. */
export const places: Record<SeatLetter, string> = {
  A: '靠窗',
  B: '中间',
  C: '靠过道',
  D: '靠过道',
  F: '靠窗',
};

/**
 * The marked letters after a tap: a marked one is withdrawn. At the limit the rightmost mark moves to
 * the letter tapped.
 */
export function tapLetter(
  marked: readonly SeatLetter[],
  letter: SeatLetter,
  limit = 1,
): SeatLetter[] {
  if (marked.includes(letter)) return marked.filter((one) => one !== letter);
  if (marked.length < limit) return [...marked, letter].sort();
  return marked.length ? [...marked.slice(0, -1), letter].sort() : [];
}
