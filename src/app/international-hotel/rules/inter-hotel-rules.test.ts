/*
 * Checks the rules for hotels abroad as plain functions, without a screen or a server. Most cases
 * start from one search with fixed dates and change only the field in question. The expected
 * values show the fallbacks as well as the usual results.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { noPanels } from '~/hotel/rules/hotel-panels';
import { startParams } from '~/core/start/start-params';
import { newInterHotelSearch } from '../model/inter-hotel-search-condition';
import { isCountryNamed } from '../pick/country-names';
import { interBookRequest } from './book-request';
import { interHotelRow } from '~/hotel/rules/hotel-names';
import { interDetailRequest, interListRequest, interPolicyRequest } from './inter-hotel-request';
import { brokenRulesText, refusedGuestsText } from './refusals';

/**
 * Fixed dates replace today and tomorrow, so the results do not depend on the day of the run.
 * City, nationality and the two adults stay the defaults.
 */
const search = { ...newInterHotelSearch(), checkInDate: '2030-05-01', checkOutDate: '2030-05-03' };

// `startParams` is shared by the whole module, so an id set in one test would otherwise reach the
// next.
afterEach(() => delete startParams['travelformid']);

describe('what hotels abroad are asked for', () => {
  it('a page of the list', () => {
    startParams['travelformid'] = '8';
    // The adult count of 0 is there to show that it goes out as 1.
    expect(interListRequest({ ...search, adultCount: 0 }, noPanels, 2)).toMatchObject({
      ...{ travelformid: '8', hotelType: 'normal', PageSize: 20, PageIndex: 2, AdultCount: 1 },
      ...{ CityCode: 'US15760001', NationalityCode: 'CN', BeginDate: '2030-05-01' },
    });
  });

  // Each row holds the band, the user's own range, and the two limits expected as strings. Band 5
  // has no upper end and goes out as 10000000; in the last row the range 200 to 900 wins over band
  // 3, which is 701 to 1000.
  it.each([
    ['1', undefined, '0', '400'],
    ['2', undefined, '401', '700'],
    ['5', undefined, '1300', '10000000'],
    ['3', { lower: 200, upper: 900 }, '200', '900'],
  ])('the price band %s with a range %o', (band, range, BeginPrice, EndPrice) => {
    const panels = { chosen: { price: [band], stars: ['4'] }, range };
    expect(interListRequest(search, panels, 0)).toMatchObject({
      ...{ BeginPrice, EndPrice, Stars: ['4'] },
    });
  });

  it('a hotel by name, or a text', () => {
    const asked = (searchText: { Text: string; Value?: string }) => {
      // Both keys are picked out so that a missing `HotelId` shows as undefined.
      const { SearchKey, HotelId } = interListRequest({ ...search, searchText }, noPanels, 0);
      return [SearchKey, HotelId];
    };
    expect([asked({ Text: 'Palm' }), asked({ Text: 'Palm', Value: '7' })]).toEqual([
      ['Palm', undefined],
      ['Palm', '7'],
    ]);
  });

  it('a hotel for children of their age, and the policies for each plan once', () => {
    const children = [{ age: 3 }, { age: 0 }];
    expect(interDetailRequest({ ...search, children }, '7')).toMatchObject({
      ...{ HotelId: '7', ChildCount: 2, ChildAges: '3,0', IsLoadDetail: true },
    });
    const plan = (Id: string, unique: string) => ({
      ...{ Id, Number: Id, SupplierType: 4 },
      Variables: JSON.stringify({ RoomPlanUniqueId: unique }),
    });
    // Five plans go in and four come out: the two with id 1 and unique id "a" count once. The plan
    // with id 0 is sent with its supplier type in place of an id.
    const RoomPlans = [
      plan('1', 'a'),
      plan('1', 'a'),
      plan('0', 'b'),
      plan('2', ''),
      plan('3', ''),
    ];
    const request = interPolicyRequest({ Rooms: [{ Id: '9', RoomPlans }] }, ['5'], 'US15760001');
    // The city code is cut to its first six characters.
    expect(request).toMatchObject({ Passengers: '5', CityCode: 'US1576' });
    // The plans have no amounts or dates, and `JSON.stringify` drops undefined fields, so none are
    // expected.
    expect(JSON.parse(request.RoomPlans)).toEqual([
      { Number: '1', Id: '1', Room: { Id: '9' } },
      { Number: '0', SupplierType: 4, Room: { Id: '9' } },
      { Number: '2', Id: '2', Room: { Id: '9' } },
      { Number: '3', Id: '3', Room: { Id: '9' } },
    ]);
  });
});

it('orders rooms for one payer, each guest under his own travel form', () => {
  const guests = [1, 2].map((n) => ({
    id: `${n}`,
    passenger: { travelFormId: `f${n}`, travelNumber: `CL${n}` },
    credential: {},
    bookInfo: { hotelEntity: {}, hotelRoom: {}, roomPlan: {} },
  }));
  // The order itself has no form and no payment type: the form comes from the first guest, type 2
  // from the first passenger. The third passenger has no travel number and gets CL1.
  const Passengers = [{ travelNumber: 'CL2', TravelPayType: 2 }, { travelNumber: 'CL1' }, {}];
  expect(interBookRequest({ Passengers }, guests, 'c')).toEqual({
    ...{ Channel: 'c', TravelFormId: 'f1', TravelPayType: 2 },
    Passengers: ['CL2', 'CL1', 'CL1'].map((travelNumber) => ({ travelNumber, TravelPayType: 0 })),
  });
});

it('names hotels in English for who reads it, and wherever they have no other name', () => {
  const HotelSummaries = [{ Tag: 'Name', Lang: 'en', Content: 'Palm Court' }];
  const name = (isEn: boolean, EnName?: string) =>
    interHotelRow({ Name: '棕榈', EnName, HotelSummaries }, isEn).Hotel.Name;
  // The English summary is used for English readers only; for others `EnName` goes before the
  // plain name.
  expect([name(false), name(false, 'Palm'), name(true)]).toEqual(['棕榈', 'Palm', 'Palm Court']);
});

// The match works both ways: "美" is part of the name, while "usa today" contains the whole of
// "Usa". Case and outer spaces do not count.
it.each([
  ['', true],
  [' us ', true],
  ['美', true],
  ['usa today', true],
  ['japan', false],
])('finds a country by "%s": %s', (keyword, isFound) => {
  const country = { Code: 'US', Name: '美国', PinYin: '', EnglishName: 'Usa' };
  expect(isCountryNamed(country, keyword)).toBe(isFound);
});

it('says why a room cannot be had, and who has lost his', () => {
  expect([
    brokenRulesText(['A', 'B'], 'T', false),
    brokenRulesText([], undefined, false),
    brokenRulesText(['A'], undefined, true),
  ]).toEqual(['超标不可预订,A,B,(T)', '超标不可预订,', '超标,A']);
  const guest = { id: '1', passenger: { Name: '李雨桐' }, credential: { Name: 'LI/YUTONG' } };
  const bookInfo = { hotelEntity: {}, hotelRoom: {}, roomPlan: {} };
  // The guest already has a room in `bookInfo`, so he is named twice: as refused by his passenger
  // name, and as having lost it by the name on his document.
  expect(refusedGuestsText([{ ...guest, bookInfo }], '超标不可预订')).toBe(
    '房客李雨桐超标不可预订；LI/YUTONG预订信息因差标变化已被删除',
  );
});
