/*
 * Checks the rules by which place lists find, sort, group and name their entries, and how a choice
 * reaches the search of its product. The rules are plain functions and get small records; the
 * products get fake services whose calls are examined.
 */
import type { TrafficlineEntity } from '~/core/records/places';
import {
  byInitial,
  findsAirport,
  findsCity,
  hotelCityName,
  hotPlaces,
  sortedPlaces,
} from './place-lists';
import { newSearchTrainModel } from '~/train/model/search-train-model';
import { hotelPlaces, trainPlaces } from './place-products';

const place = (Name: string, more: Partial<TrafficlineEntity> = {}): TrafficlineEntity => ({
  Code: Name,
  Name,
  ...more,
});

/**
 * The last one counts as closed by its name, although it is marked hot.
 */
const airports = [
  place('上海虹桥', { Code: 'SHA', Pinyin: 'Shanghai' }),
  place('北京首都', { Code: 'PEK', Pinyin: 'Beijing' }),
  place('北京南苑', { Code: 'NAY', Pinyin: 'Beijing', IsHot: true }),
];

// Three letters must equal a whole field, so "bei" finds nothing while "beij" is looked for inside
// Beijing. The closed airport is never found itself; its name brings the other one in 北京.
it.each([
  ['', ['SHA', 'PEK']],
  ['sha', ['SHA']],
  ['bei', []],
  ['beij', ['PEK']],
  ['北京南苑', ['PEK']],
])('"%s" finds the airports %o', (text, codes) => {
  expect(airports.filter((one) => findsAirport(one, text)).map(({ Code }) => Code)).toEqual(codes);
});

it('a letter finds the cities under it and those that hold it', () => {
  // The first city has a first letter but no Pinyin, the second the reverse, so c and u each test
  // one way of finding.
  const cities = [place('重庆', { FirstLetter: 'C' }), place('苏州', { Pinyin: 'Suzhou' })];
  const find = (text: string) => cities.filter((one) => findsCity(one, text));
  expect([find('c'), find('u'), find('x')]).toEqual([[cities[0]], [cities[1]], []]);
});

it('hot places come first, without the closed airport', () => {
  const places = [
    place('a', { Sequence: 1 }),
    place('b', { Sequence: 3, IsHot: true }),
    place('c', { Sequence: 2, IsHot: true }),
  ];
  const names = (order: 'up' | 'down') => sortedPlaces(places, order).map(({ Name }) => Name);
  // The direction turns only the order within the hot places here: 2 before 3, then 3 before 2,
  // with the other one last both times.
  expect([names('up'), names('down')]).toEqual([
    ['c', 'b', 'a'],
    ['b', 'c', 'a'],
  ]);
  // The only hot airport is the closed one.
  expect(hotPlaces(airports)).toEqual([]);
});

it('airports stand under their initials in the order of the backend', () => {
  // S stands before B because it occurs first. Grouping keeps the closed airport, hence two under
  // B.
  expect(byInitial(airports).map(([initial, group]) => [initial, group.length])).toEqual([
    ['S', 1],
    ['B', 2],
  ]);
  // With neither Initial nor Pinyin the letter is taken from the Chinese name.
  expect(byInitial([place('重庆江北')])[0]![0]).toBe('C');
});

// A city that bears its own name is named once, 昆山 brings 苏州 along, and without a CityName the
// English name stands alone.
it.each([
  [place('上海', { CityName: '上海', Pinyin: 'Shanghai' }), '上海', 'Shanghai'],
  [
    place('昆山', { CityName: '苏州', Pinyin: 'Kunshan', EnglishName: 'Kunshan City' }),
    '昆山,苏州',
    'Kunshan,Kunshan City',
  ],
  [place('三亚', { EnglishName: 'Sanya' }), '三亚', 'Sanya'],
])('a hotel city is called after its city, too', (city, chinese, english) => {
  expect([hotelCityName(city, false), hotelCityName(city, true)]).toEqual([chinese, english]);
});

it('a choice goes into the search of its product', async () => {
  const train = { getStationsAsync: vi.fn(), setSearchTrainModelSource: vi.fn() };
  // ToStation is filled to show that choosing the start leaves the destination as it was.
  const search = { ...newSearchTrainModel(), ToStation: 'x' };
  const trains = trainPlaces({ ...train, getSearchTrainModel: () => search });
  await trains.choose(airports[0]!, true);
  expect(train.setSearchTrainModelSource).toHaveBeenCalledWith({
    ...search,
    fromCity: airports[0],
    FromStation: 'SHA',
  });

  const chooseCity = vi.fn();
  const hotel = { getHotelCityAsync: vi.fn(), getSearchHotelModel: () => ({}), chooseCity };
  await hotelPlaces(hotel).choose(airports[0]!, false);
  expect(chooseCity).toHaveBeenCalledWith(airports[0]);
});
