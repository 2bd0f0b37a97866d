import { describe, expect, it } from 'vitest';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import { changeRules, firstDay } from './search-rules';

const today = '2030-05-04';
const changing = (day: string) => ({
  exchangeInfo: {
    rangeExchangeDateTip: '只可改签当日',
    ticket: { OrderTrainTrips: [{ StartTime: `${day}T09:00:00` }] },
  },
});
const plain = { isExchange: true };
const limited = { isExchange: true, IsRangeExchange: true };

describe('what a search lets change', () => {
  it.each<[string, Partial<SearchTrainModel>, string, string]>([
    ['everything', {}, '', 'from to swap day'],
    ['all but the start of a ticket', plain, '2030-05-06', 'to day'],
    ['the day alone, up to the ticket’s', limited, '2030-05-06', 'day <=2030-05-06 只可改签当日'],
    ['nothing on the ticket’s day', limited, today, '<=2030-05-04 只可改签当日'],
  ])('%s', (_, model, day, expected) => {
    const { lastDay, tip, ...free } = changeRules(model, changing(day), today);
    const names = Object.entries(free).flatMap(([name, isFree]) => (isFree ? name : []));
    const limit = lastDay ? [`<=${lastDay}`, tip] : [];
    expect([...names, ...limit].join(' ')).toBe(expected);
    expect(tip).toBe(!model.isExchange ? '' : lastDay ? '只可改签当日' : '正在改签');
  });

  it('the calendar of the skin, also on that day', () =>
    expect(changeRules(limited, changing(today), today, { isDayFixedOnLastDay: false }).day).toBe(
      true,
    ));
});

it.each([
  ['nothing remembered', {}, today],
  ['a remembered tomorrow', { stored: '2030-05-05' }, '2030-05-05'],
  ['a remembered yesterday', { stored: '2030-05-03' }, today],
  ['a ticket', { stored: '2030-05-05', ticketDay: '2030-05-09' }, '2030-05-09'],
  ['a ticket of yesterday', { stored: '2030-05-05', ticketDay: '2030-05-03' }, today],
])('a search begins with the day of %s', (_, given, expected) =>
  expect(firstDay({ ...given, today })).toBe(expected),
);
