import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TrafficlineEntity } from '~/core/records/places';
import { cityNamed } from './hotel-city';
import { stayLapse } from './stay-lapse';
import {
  currentStay,
  earlyTip,
  isWithin,
  linkedStay,
  nightsOf,
  stayAfter,
  stayFrom,
  stayOfTrip,
} from './stay';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 4, 1, 5, 59) }));
afterEach(() => vi.useRealTimers());

const place = (Code: string, Name: string): TrafficlineEntity => ({ Code, Name });
const cities = [place('3205', '苏州'), place('3101', '上海'), place('3601', '上饶')];

it.each([
  ['2030-05-01', '2030-05-04', 3],
  ['2030-05-01', '2030-05-01', 1],
  ['2030-05-01', '', 0],
])('a stay from %s to %s has %i nights', (checkInDate, checkOutDate, nights) => {
  expect(nightsOf({ checkInDate, checkOutDate })).toBe(nights);
});

it('a stay ends after it began, and begins no earlier than can be booked', () => {
  const stay = (checkInDate: string, checkOutDate: string) => ({ checkInDate, checkOutDate });
  expect(stayFrom('2030-05-31', '2030-05-09')).toEqual(stay('2030-05-31', '2030-06-01'));
  expect(stayFrom('2030-05-08', '2030-05-10')).toEqual(stay('2030-05-08', '2030-05-10'));

  const lastNight = stay('2030-04-30', '2030-05-01');
  const room = { hotelEntity: { Id: '7' }, roomPlan: { BeginDate: '2030-04-30T14:00:00' } };
  const lapse = () => stayLapse([room], 'rooms')?.queryParams;
  expect(lapse()).toBeUndefined();
  expect([currentStay(lastNight), earlyTip()]).toEqual([
    lastNight,
    '如需00:00-06:00入住，请选择04月30日入住',
  ]);
  vi.setSystemTime(new Date(2030, 4, 1, 6, 0));
  expect([currentStay(lastNight), earlyTip()]).toEqual([stay('2030-05-01', '2030-05-02'), '']);
  expect(lapse()).toEqual({ hotelId: '7' });
});

it.each([
  ['2030-05-03', undefined, ['2030-05-03', '2030-05-04']],
  ['2030-05-04T08:10:00', undefined, ['2030-05-04', '2030-05-05']],
  ['2030-05-04T00:45:00', undefined, ['2030-05-03', '2030-05-04']],
  ['2030-05-03T12:00:00', '2030-05-06T19:00:00', ['2030-05-03', '2030-05-06']],
  ['2030-05-03T12:00:00', '2030-05-03', ['2030-05-03', '2030-05-04']],
])('who arrives on %s and goes on on %s stays from and to %j', (arrival, goesOn, days) => {
  expect(Object.values(stayAfter(arrival, goesOn))).toEqual(days);
});

it.each([
  ['2030.05.03', '2030-05-03', '2030-05-04'],
  ['2020-05-03', '2030-05-01', '2030-05-02'],
  ['soon', '2030-05-01', '2030-05-02'],
])('a link for %s searches from %s to %s', (StartDate, checkInDate, checkOutDate) => {
  const link = { FromCityCode: '3205', ToCityCode: '3101', StartDate };
  expect(linkedStay(link, cities)).toEqual({
    destinationCity: cities[1],
    checkInDate,
    checkOutDate,
  });
  expect(linkedStay({ ...link, FromCityCode: '9' }, cities)).toBeUndefined();
});

it.each([
  ['上海市', '3101'],
  ['江苏省苏州市', '3205'],
  ['', undefined],
  [undefined, undefined],
])('the city that a map calls "%s"', (name, code) => {
  expect(cityNamed(name, [place('0', ''), ...cities])?.Code).toBe(code);
});

it('a travel form leads to a city that has hotels', () => {
  const startDate = '2030-05-03';
  const stay = { destinationCity: cities[1], ...stayFrom(startDate) };
  expect([
    stayOfTrip({ startDate, toCityName: '上海市', to: { Code: 'SHA' } }, cities),
    stayOfTrip({ startDate, to: { Code: '3101' } }, cities),
    stayOfTrip({ startDate, to: { Code: 'SHA' } }, cities),
    stayOfTrip({ toCityName: '上海' }, cities),
    stayOfTrip(undefined, cities),
  ]).toEqual([stay, stay, undefined, undefined, undefined]);
  const trip = stayOfTrip({ startDate, endDate: '2030-05-06', toCityName: '上海' }, cities);
  expect(trip).toMatchObject({ checkOutDate: '2030-05-06' });
  const [there, elsewhere, longer] = [{}, { destinationCity: cities[0] }, stayFrom('2030-05-06')];
  expect([there, elsewhere, longer].map((other) => isWithin(trip, { ...stay, ...other }))).toEqual([
    true,
    false,
    false,
  ]);
});
