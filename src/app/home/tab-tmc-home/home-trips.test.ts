import type { TripEntity } from '~/core/records/trip';
import { countdownText, secondsUntil, weekAhead } from './home-trips';

const trip = (Type: TripEntity['Type'], StartTime?: string): TripEntity => ({
  Type,
  StartTime,
  OrderId: `${Type} ${StartTime}`,
});

it.each([
  [90_061, '1天1小时1分钟01秒', '1天1h1m01s'],
  [86_400, '1天0小时00秒', '1天0h00s'],
  [3605, '1小时05秒', '1h05s'],
  [59, '59秒', '59s'],
  [0, '', ''],
])('%i seconds read %s, in English %s', (seconds, text, english) => {
  expect(countdownText(seconds)).toBe(text);
  expect(countdownText(seconds, true)).toBe(english);
});

it('counts down to what departs, never to a stay or to what is off', () => {
  const now = new Date(2024, 2, 1, 8, 0, 0, 500).getTime();
  const start = '2024-03-01T08:01:00';
  const left = (one: TripEntity) => secondsUntil(one, now);
  expect(left(trip('Flight', start))).toBe(59);
  expect(left(trip('Hotel', start))).toBe(0);
  expect(left(trip('Train', '2024-03-01T07:00:00'))).toBe(0);
  expect(left(trip('Train'))).toBe(0);
  const withStatus = (Status: string) => left({ ...trip('Flight', start), Status });
  expect(['已出票', '延误', '航班取消', '已退票'].map(withStatus)).toEqual([59, 59, 0, 0]);
});

it('lays the trips out over the week ahead', () => {
  const first = trip('Train', '2024-02-29T09:00:00');
  const trips = [first, trip('Flight', '2024-02-29T20:00:00'), trip('Hotel', '2024-03-05 14:00')];
  const week = weekAhead(trips, '2024-02-28');
  expect(week.map(({ date, week }) => `${date}${week}`)).toEqual([
    '28今天',
    '29明天',
    '1周五',
    '2周六',
    '3周日',
    '4周一',
    '5周二',
  ]);
  expect(week.filter((day) => day.trip).map(({ date, trip }) => [date, trip])).toEqual([
    [29, first],
    [5, trips[2]],
  ]);
});
