import { expect, it } from 'vitest';
import { CredentialsType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { meantFor, onOwnForm, placeOfForm, tripOfForms, withTravellersOf } from './travel-forms';

const card = (Number: string) => ({ Type: CredentialsType.IdCard, Number });

it('takes the travellers of all chosen forms, nobody twice', () => {
  const traveller = (Number: string, isSelected = true) => ({
    ...card(Number),
    Name: Number,
    isSelected,
  });
  const forms = [
    { TravelFormId: 'a', TravelNumber: 'A', Passengers: [traveller('1'), traveller('2', false)] },
    { TravelFormId: 'b', TravelNumber: 'B', Passengers: [traveller('1'), traveller('3')] },
  ];
  const booked = [{ id: 'x', passenger: { Name: '1' }, credential: card('1'), bookInfo: 'kept' }];
  const all = withTravellersOf(forms, booked);
  expect(all.map(({ passenger, bookInfo }) => [passenger.travelNumber, bookInfo])).toEqual([
    ['A', 'kept'],
    ['B', undefined],
  ]);
  const self = { id: 'x', passenger: { AccountId: '5' }, credential: card('passport') };
  const own = { ...forms[0], Passengers: [{ ...traveller('1'), AccountId: '5' }] };
  expect(withTravellersOf([own], [self])).toMatchObject([{ passenger: { travelNumber: 'A' } }]);
});

it('leaves it with those who have been picked', () => {
  const own = { ...card('1'), AccountId: '5', Name: '李雨桐' };
  const form = { TravelFormId: 'a', TravelNumber: 'A', isSelected: true, Passengers: [own] };
  const colleague = { id: 'x', passenger: { AccountId: '7' }, credential: card('7') };
  const others = { ...form, Passengers: [own, { ...card('7'), AccountId: '7', Name: '张明轩' }] };
  expect(meantFor([], [form])).toEqual([form]);
  expect(meantFor([colleague], [form, others])).toMatchObject([
    { isSelected: false, Passengers: [{ isSelected: false }] },
    { isSelected: true, Passengers: [{ isSelected: false }, { isSelected: true }] },
  ]);
  expect(withTravellersOf([{ ...form, Passengers: [] }], [colleague])).toMatchObject([
    { passenger: { AccountId: '7', travelNumber: 'A' } },
  ]);
});

it('orders each traveller under his own form, who is on none under the first one’s', () => {
  const entryOf = (travelNumber: string, bookInfo?: object) => ({
    id: travelNumber,
    passenger: { travelNumber },
    credential: {},
    bookInfo,
  });
  const entries = [entryOf('not booked for'), ...['', 'A', 'B'].map((one) => entryOf(one, {}))];
  const passengers = [{ OutNumbers: { 项目: 'x' } }, { travelNumber: 'A' }, { travelNumber: 'B' }];
  expect(onOwnForm(passengers, entries)).toEqual([
    { OutNumbers: { 项目: 'x', TravelNumber: 'A' } },
    { OutNumbers: { TravelNumber: 'A' } },
    { OutNumbers: { TravelNumber: 'B' } },
  ]);
  const typed = [{ OutNumbers: { TravelNumber: 'C' } }];
  expect(onOwnForm(typed, entries.slice(0, 2))).toEqual(typed);
});

it('finds the places of a trip by names written short or long', () => {
  const places = [
    { Code: 'BJP', Name: '北京' },
    { Code: 'SHH', Name: '上海' },
  ] as TrafficlineEntity[];
  const trip = {
    fromCityName: '北京市',
    toCityName: '无',
    to: { Code: 'X' },
    startDate: '2030-01-02',
  };
  expect(tripOfForms([{ trips: [trip] }], places)).toEqual({
    fromCity: places[0],
    toCity: { Code: 'X' },
    Date: '2030-01-02',
  });
  expect(tripOfForms([{ trips: [{ ...trip, startDate: '' }] }], places)).toBeUndefined();
});

it.each([
  ['上海', 'SHH'],
  ['上海虹桥', 'AOH'],
  ['上海虹桥站', 'AOH'],
  ['北京南站', 'VNP'],
  ['吉林省长春', 'CCT'],
  ['杭州', 'HGH'],
  ['上海浦东', 'PVG'],
  ['拉萨', undefined],
])('takes %s for %s', (name, code) => {
  const places: TrafficlineEntity[] = [
    { Code: 'AOH', Name: '上海虹桥', CityName: '上海' },
    { Code: 'SHH', Name: '上海', CityName: '上海' },
    { Code: 'BJP', Name: '北京', CityName: '北京' },
    { Code: 'VNP', Name: '北京南', CityName: '北京' },
    { Code: 'JLL', Name: '吉林', CityName: '吉林' },
    { Code: 'CCT', Name: '长春', CityName: '长春' },
    { Code: 'HGH', Name: '杭州东', CityName: '杭州' },
    { Code: 'PVG', Name: '上海浦东国际机场', CityName: '上海' },
  ];
  expect(placeOfForm(name, undefined, places)?.Code).toBe(code);
});
