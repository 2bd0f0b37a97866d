/*
 * Checks how one search and the panel choices become the list request, which differs between
 * companies and individuals. The company request drops empty fields and sends the chosen stars as
 * Categories, while the individual one keeps empty fields and both choices apart. The remaining
 * tests cover which position is sent and how a hotel kind turns into a tag.
 */
import { afterEach, expect, it } from 'vitest';
import { startParams } from '~/core/start/start-params';
import { EnumHotelType, type SearchHotelModel } from '../model/search-hotel-model';
import { noPanels } from './hotel-panels';
import { companyListRequest, publicListRequest, tagOf } from './hotel-request';

const search: SearchHotelModel = {
  destinationCity: { Code: '3101', Name: '上海' },
  checkInDate: '2030-05-01',
  checkOutDate: '2030-05-03',
  hotelType: EnumHotelType.Normal,
  tag: '',
};
const panels = {
  ...noPanels,
  chosen: { stars: ['4', '5'], types: ['3'] },
  place: { id: '77', area: 'Metro' },
};
const first = { panels: noPanels, PageIndex: 0, PageSize: 20 };

// startParams is shared by the whole module, so an id left in it would reach the requests of later
// tests.
afterEach(() => delete startParams['travelformid']);

it('companies ask without what is empty, and stars replace kinds', () => {
  startParams['travelformid'] = '8';
  const stay = { CityCode: '3101', CityName: '上海', BeginDate: '2030-05-01' };
  // Page 0 and the empty tag must be absent, yet Stars stays as an explicit null.
  expect(companyListRequest(search, first)).toEqual({
    ...{ ...stay, EndDate: '2030-05-03', IsLoadDetail: true, PageSize: 20 },
    ...{ travelformid: '8', hotelType: 'Normal', Stars: null },
  });
  // Stars 4 and 5 take the place of kind 3 in Categories.
  expect(companyListRequest(search, { ...first, panels, PageIndex: 1 })).toMatchObject({
    ...{ PageIndex: 1, Stars: null, Categories: ['4', '5'], Geos: ['77'], searchGeoId: '77' },
  });
});

it('individuals ask with every field, stars and kinds apart', () => {
  expect(publicListRequest(search, { ...first, panels })).toMatchObject({
    ...{ PageIndex: 0, Tag: '', Stars: ['4', '5'], Categories: ['3'], Brands: null },
  });
});

it('looks around the searched place, or around the user when his address is known', () => {
  const hotel = { Text: '云栖', Value: '12' };
  const place = { Text: '人民广场', Lat: 31.2, Lng: 121.4 };
  const here = { Lat: 1, Lng: 2, Text: '' };
  const ask = (change: Partial<SearchHotelModel>) => {
    const { SearchKey, HotelId, Lat, Lng } = companyListRequest({ ...search, ...change }, first);
    return [SearchKey, HotelId, Lat, Lng];
  };
  // A text with a Value asks for that hotel by id, without coordinates. The user's position wins
  // over the place's 31.2 and 121.4 once it has a Text, though the search key remains the place;
  // with an empty Text it is ignored, even when nothing else is searched.
  expect([
    ask({ searchText: hotel }),
    ask({ searchText: place, myPosition: here }),
    ask({ searchText: place, myPosition: { ...here, Text: '人民大道' } }),
    ask({ myPosition: here }),
  ]).toEqual([
    ['云栖', '12', undefined, undefined],
    ['人民广场', undefined, 31.2, 121.4],
    ['人民广场', undefined, 1, 2],
    [undefined, undefined, undefined, undefined],
  ]);
});

// An empty kind takes the fallback given as second argument, whereas Normal gives an empty tag
// whatever the fallback.
it.each([
  [EnumHotelType.Normal, '', ''],
  [EnumHotelType.Agent, 'Agent', 'Agent'],
  [EnumHotelType.Tmc, 'Tmc', 'Tmc'],
  ['' as const, 'Tmc', 'Agent'],
])(
  'the kind "%s" is called "%s" for companies, "%s" for individuals',
  (type, company, individual) => {
    expect([tagOf(type, 'Tmc'), tagOf(type, 'Agent')]).toEqual([company, individual]);
  },
);
