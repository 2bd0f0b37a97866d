import { expect, it } from 'vitest';
import { CredentialsType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { tripOfForms, withTravellersOf } from './travel-forms';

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
});

it('finds the places of a trip by names written short or long', () => {
  const places = [
    { Code: 'BJP', Name: '北京' },
    { Code: 'SHH', Name: '上海' },
    { Code: 'AOH', Name: '上海虹桥' },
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
  const exact = tripOfForms([{ trips: [{ ...trip, toCityName: '上海虹桥' }] }], places);
  expect(exact!.toCity).toBe(places[2]);
  expect(tripOfForms([{ trips: [{ ...trip, startDate: '' }] }], places)).toBeUndefined();
});
