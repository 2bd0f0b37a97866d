import type { SeatOffer } from '~/train/model/train-records';
import { chineseDuration, englishCount, englishName, seatCount } from '~/train/rules/seat-texts';

/** What a row of a train says. */
export interface RowTexts {
  /** The link to the train's stops. */
  readonly stops: string;
  duration(name?: string): string;
  chosenDuration(name?: string): string;
  /** A class with its tickets left, below the train. */
  summary(seat: SeatOffer): string;
  /** The line of a class: its name, what is left, and the button. */
  name(seat: SeatOffer): string;
  line(seat: SeatOffer): string;
  action(seat: SeatOffer): string;
  /** What is left of the chosen class. */
  panel(seat: SeatOffer): string;
}

const verdicts: Partial<Record<string, string>> = { warning: '违规', danger: '不可' };

export const chineseRow: RowTexts = {
  stops: '经停',
  duration: chineseDuration,
  chosenDuration: chineseDuration,
  summary: (seat) => `${seat.SeatTypeName}：${seatCount(seat, 'summary')}`,
  name: (seat) => seat.SeatTypeName ?? '',
  line: (seat) => seatCount(seat, 'line'),
  action: ({ color = '' }) => `${verdicts[color] ?? ''}预订`,
  panel: (seat) => seatCount(seat, 'panel'),
};

/** Half Chinese on purpose: the page translation knows these words. */
export const englishRow: RowTexts = {
  stops: 'Stop',
  duration: (name = '') => name,
  chosenDuration: (name = '') => name.replace('时', 'h').replace('分', 'm'),
  summary: (seat) => `${englishName(seat, '的')} ${englishCount(seat, 'summary')}`,
  name: (seat) => englishName(seat, '的'),
  line: ({ Count }) => `Left:${Count}`,
  action: () => 'Book',
  panel: (seat) => `${englishName(seat, '车厢')} ${englishCount(seat, 'panel')} Left`,
};
