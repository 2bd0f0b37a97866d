/*
 * Pins down how raw flight records become what the screens show, and how a query becomes a
 * question and back. The functions under test are pure, so the cases need no Angular set-up and
 * build their records by hand. Much of it turns on midnight, which may be a real time or stand for
 * none.
 */
import { describe, expect, it } from 'vitest';
import {
  clock,
  newClock,
  isFlightNumber,
  questionOf,
  queryOf,
  readStatus,
  toCard,
  toRow,
  withNumber,
  withRoute,
} from './status-records';

// The clock is cut from characters 11 to 15 of the text, without parsing a date, so no time zone
// can shift it. A missing text counts as empty.
it.each([
  ['2026-05-01T08:35:00', false, '08:35'],
  ['2026-05-01T00:00:00', false, '00:00'],
  ['2026-05-01T00:00:00', true, ''],
  [undefined, true, ''],
])('%j, midnight blank: %j, reads %j', (text, blankMidnight, shown) => {
  expect(clock(text, { blankMidnight })).toBe(shown);
});

// Only the day of the planned time matters here, not its 22:40. The next day is named in words, a
// later one by month and day, and midnight gives an empty text before any day is added.
it.each([
  ['2026-05-01T08:10:00', '08:10'],
  ['2026-05-02T08:10:00', '次日 08:10'],
  ['2026-05-03T08:10:00', '05-03 08:10'],
  ['2026-05-02T00:00:00', ''],
  ['0001-01-01T00:00:00', ''],
])('planned for the first of May, %s reads %j', (time, shown) => {
  expect(newClock(time, '2026-05-01T22:40:00')).toBe(shown);
});

// Takeoff counts as having happened for 起飞 and 到达, arrival only for 到达; that is why the middle
// case fills just one of the two.
it.each([
  ['计划', '', ''],
  ['起飞', '00:00', ''],
  ['到达', '00:00', '00:00'],
])('midnight is a real time only once it has happened: %s', (StatusName, takeoff, arrival) => {
  const time = '2026-05-01T00:00:00';
  const times = { PlanTakeoffTime: time, RealTakeoffTime: time, RealArrivalTime: time };
  const row = toRow({ FlightNumber: 'MU1', StatusName, ...times });
  expect([row.RealTakeoffTime, row.RealArrivalTime]).toEqual([takeoff, arrival]);
});

// The flight lasts little over two hours but crosses midnight, so laterDay reads +1天. A cancelled
// leg keeps its planned times, while the dashes replace estimates and gate.
it('names the later day, and tells nothing that a cancelled leg does not keep', () => {
  const leg = {
    PlanTakeoffTime: '2026-05-01T22:40:00',
    PlanArrivalTime: '2026-05-02T00:55:00',
    EstimateTakeoffTime: '2026-05-01T22:50:00',
    BoardingGate: '204',
  };
  const shown = { PlanTakeoffTime: '22:40', laterDay: '+1天' };
  const kept = { EstimateTakeoffTime: '22:50', BoardingGate: '204' };
  expect(toCard({ ...leg, StatusName: '延误' })).toMatchObject({ ...shown, ...kept });
  const gone = { EstimateTakeoffTime: '--', BoardingGate: '--' };
  expect(toCard({ ...leg, StatusName: '取消' })).toMatchObject({ ...shown, ...gone });
});

// Letters may be of either case, and the first two characters may both be digits, so 123456 passes
// as 12 and 3456.
it.each(['mu5101', '3U8881', 'CA123', '123456'])('%s is a flight number', (text) => {
  expect(isFlightNumber(text)).toBe(true);
});
// The pattern covers the whole text: a leading space, a fifth digit or a third letter each make it
// fail.
it.each([' MU5101', 'CA12345', 'C123', 'ABC123', ''])('%j is none', (text) => {
  expect(isFlightNumber(text)).toBe(false);
});

describe('the legs of a flight', () => {
  const legs = ['A', 'B', 'C'].map((StatusName, i) => ({
    StatusName,
    PlanTakeoffTime: `2026-05-0${i + 1}T23:10:00`,
  }));
  // By cities, the last of three records is the sum and gets no card, but a single record is both
  // card and summary. By times, every record is a card and the first sums up.
  it.each([
    ['cities', legs, ['A', 'B'], 'C'],
    ['cities', legs.slice(0, 1), ['A'], 'A'],
    ['times', legs, ['A', 'B', 'C'], 'A'],
    ['times', [], [], undefined],
  ] as const)('asked for by %s: %#', (by, records, cards, summary) => {
    const status = readStatus(records, by);
    expect(status.cards.map(({ StatusName }) => StatusName)).toEqual(cards);
    expect(status.summary?.StatusName).toBe(summary);
    // Each leg has its own day.
    expect(status.cards.map(({ takeoffDay }) => takeoffDay)).toEqual(
      cards.map((_, i) => `2026-05-0${i + 1}`),
    );
  });
});

describe('what the information screen asks for', () => {
  const city = (CityName: string) => ({ Code: '', Name: '', CityName }) as never;
  const model = { Date: '2026-05-02', fromCity: city('北京'), toCity: city('上海') };
  // A date or pair of cities in the query wins over the model, which only fills gaps. The third
  // case asks by times and carries no cities.
  it.each([
    [
      { Date: '2026-05-09', FlightNumber: 'MU1', distinguish: '广州,深圳' },
      'cities',
      '2026-05-09',
      '广州,深圳',
    ],
    [{ flightNo: 'MU1' }, 'cities', '2026-05-02', '北京,上海'],
    [
      { flightNoN: 'MU1', Date: '2026-05-01', startTime: '08:00', endTime: '' },
      'times',
      '2026-05-01',
      undefined,
    ],
  ])('%j', (query, by, Date, distinguish) => {
    const question = questionOf(query, model)!;
    expect(question).toMatchObject({
      by,
      Date,
      FlightNumber: 'MU1',
      ...(distinguish && { distinguish }),
    });
    // The way back asks for the very same, whatever has been searched meanwhile.
    expect(questionOf(queryOf(question), {})).toEqual(question);
  });
  it('nothing without a flight', () => expect(questionOf({}, model)).toBeUndefined());
});

// Seven numbers go in, so A, the oldest, drops out. Searching C again leaves it fifth instead of
// moving it to the front. Routes count as the same when both nicknames match.
it('keeps six numbers, and each route once', () => {
  const numbers = ['A', 'B', 'C', 'D', 'E', 'F', 'G'].reduce(withNumber, [] as string[]);
  expect(numbers).toEqual(['G', 'F', 'E', 'D', 'C', 'B']);
  expect(withNumber(numbers, 'C')).toEqual(numbers);
  const route = { fromCity: { Nickname: 'a' }, toCity: { Nickname: 'b' } } as never;
  expect(withRoute(withRoute([], route), route)).toHaveLength(1);
});
