import { getAddDaysDate } from '~/core/helper/dates';
import type { TrafficlineEntity } from '~/core/records/places';
import { isCurrent, routeOf, tripOf } from './form-trip';

const [yesterday, today, tomorrow] = [-1, 0, 1].map((days) => getAddDaysDate(days));

it.each([
  [undefined, true],
  ['', true],
  ['0001-01-01T00:00:00', true],
  [`${yesterday}T23:59:59`, false],
  [`${today}T00:00:00`, true],
  [tomorrow, true],
])('a form that ends on %j is offered: %s', (EndDate, isOffered) => {
  expect(isCurrent({ EndDate })).toBe(isOffered);
});

it.each([
  [{ Trips: ['上海市', '北京市', '广州市'], StartDate: tomorrow }, ['上海', '北京', tomorrow]],
  [{ Trips: ['上海市'], StartDate: yesterday }, ['上海', '', today]],
  [{}, ['', '', today]],
])('books %j as %j', (form, [from, to, day]) => {
  expect(tripOf({ ...form, Extensions: [] })).toMatchObject({ from, to, day });
});

it('takes no texts of a form without details for cities', () => {
  expect(tripOf({ Trips: ['上海 ～ 北京 2030-06-11 ～ 2030-06-13', '发起人:李雨桐'] }).from).toBe(
    '',
  );
});

it.each([
  ['上海', '北京', ['SHH', 'BJP']],
  ['虹桥', '重庆江北', ['AOH', 'CKG']],
  ['上海', '拉萨', undefined],
  ['', '北京', undefined],
])('finds the way from %j to %j', (from, to, codes) => {
  const places: TrafficlineEntity[] = [
    { Code: 'AOH', Name: '上海虹桥', CityName: '上海' },
    { Code: 'SHH', Name: '上海', CityName: '上海' },
    { Code: 'VNP', Name: '北京南', CityName: '北京' },
    { Code: 'BJP', Name: '北京', CityName: '北京' },
    { Code: 'CKG', Name: '江北国际机场', CityName: '重庆', Nickname: '' },
  ];
  const route = routeOf({ from, to }, places);
  expect(route && [route.fromCity.Code, route.toCity.Code]).toEqual(codes);
});
