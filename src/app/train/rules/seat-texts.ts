import type { TrainSeat } from '~/core/records/trains';
import { TrainSeatType } from '~/train/model/train-records';

const isNoSeat = ({ SeatType }: TrainSeat): boolean => Number(SeatType) === TrainSeatType.NoSeat;

export const ticketsLeft = ({ Count }: TrainSeat): number => Number(Count) || 0;

/** How many tickets are left: in the summary of a train, on the line of a class, or below a chosen one. */
export function seatCount(seat: TrainSeat, where: 'summary' | 'line' | 'panel'): string {
  const count = ticketsLeft(seat);
  const word = where === 'summary' ? '' : '票';
  if (count <= 0) return `无${word}`;
  if (count >= 20) return `有${word}`;
  return `${count}张${where === 'panel' && isNoSeat(seat) ? '票' : ''}`;
}

/** The class as the English rows name it. */
export const englishName = (seat: TrainSeat, word: '的' | '车厢'): string =>
  seat.SeatTypeName?.replace('座', word) ?? '';

/** The same with the tickets left; a ticket without a seat is told apart, not counted. */
export function englishCount(seat: TrainSeat, where: 'summary' | 'panel'): string {
  const count = ticketsLeft(seat);
  if (isNoSeat(seat)) return `${count > 0 ? '' : '0'}${where === 'summary' ? '票' : ''}`;
  return where === 'summary' || count > 0 ? String(count) : '';
}

const berths = new Set([4, 5, 6, 7, 8, 9, 14, 15, 17, 18, 19, 20, 21]);

/** Which berth it is shows on the ticket only, and its price with it. */
export const isBerth = ({ SeatType, SeatTypeName }: TrainSeat): boolean =>
  !!SeatTypeName?.includes('卧') || berths.has(Number(SeatType));

/** "4h38m" in Chinese. */
export const chineseDuration = (name = ''): string => name.replace('h', '时').replace('m', '分');
