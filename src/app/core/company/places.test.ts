import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { getFirstLetter } from '~/core/helper/first-letter';
import { Places } from './places';

const airports = 'TmcApiHomeUrl-Resource-Airport';
const countries = 'TmcApiHomeUrl-Agent-Country';
const stations = 'TmcApiHomeUrl-Resource-TrainStation';

const airport = (Id: string, CityName: string) => ({ Id, Code: Id, Name: CityName, CityName });

function placesWith(replies: Record<string, unknown>, stored: Record<string, unknown> = {}) {
  const api = new FakeApi(replies);
  for (const [key, value] of Object.entries(stored)) api.stored.set(key, value);
  TestBed.configureTestingModule({ providers: api.providers });
  return { api, places: TestBed.inject(Places) };
}

describe('airports', () => {
  const kept = { LastUpdateTime: 100, Trafficlines: [airport('1', '上海'), airport('2', '北京')] };

  it('asks once a run for what has changed, and keeps it', async () => {
    const { api, places } = placesWith(
      { [airports]: { Trafficlines: [airport('1', '重庆')] } },
      { [airports]: kept },
    );
    const [list] = await Promise.all([places.getDomesticAirports(), places.getDomesticAirports()]);
    expect(list.map(({ CityName, FirstLetter }) => [CityName, FirstLetter])).toEqual([
      ['北京', 'B'],
      ['重庆', 'C'],
    ]);
    await places.getDomesticAirports();
    expect(api.sent(airports)).toEqual([{ LastUpdateTime: 100 }]);
    expect(api.stored.get(airports)).toMatchObject({ Trafficlines: [{ Id: '2' }, { Id: '1' }] });
    await places.getDomesticAirports(true);
    expect(api.sent(airports)).toHaveLength(2);
  });

  it('answers from the store when the server fails, and lets nobody change the list', async () => {
    const { places } = placesWith({}, { [airports]: kept });
    const list = await places.getDomesticAirports();
    list[0]!.CityName = '改过';
    list.pop();
    expect(await places.getDomesticAirports()).toMatchObject(kept.Trafficlines);
  });
});

it('sorts countries by their number, and asks again after a failed first load', async () => {
  const { api, places } = placesWith({});
  expect(await places.getCountries()).toEqual([]);
  api.replies[countries] = {
    Countries: [
      { Code: 'JP', Name: '日本', Sequence: '10' },
      { Code: 'CN', Name: '中国', Sequence: 2 },
    ],
  };
  expect((await places.getCountries()).map(({ Code }) => Code)).toEqual(['CN', 'JP']);
  await places.getCountries();
  expect(api.sent(countries)).toEqual([{ lastUpdateTime: 0 }, { lastUpdateTime: 0 }]);
});

it.each([
  ['as a plain list', [{ Code: 'FR' }]],
  ['in a record', { Countries: [{ Code: 'FR' }] }],
])('takes countries %s', async (_, reply) => {
  const { places } = placesWith({ [countries]: reply });
  expect(await places.getCountries()).toEqual([{ Code: 'FR' }]);
});

it('groups stations by their own pinyin, whatever an earlier version has stored', async () => {
  const { places } = placesWith(
    { [stations]: { Trafficlines: [{ Code: 'A', Nickname: '莘庄', Pinyin: 'xinzhuang' }] } },
    { 'train-traficlines-data': { lastUpdateTime: 100, TrafficLines: { A: '莘庄' } } },
  );
  expect(await places.getStationsAsync()).toMatchObject([{ FirstLetter: 'X' }]);
});

it('stores stations under the time of their record', async () => {
  const { api, places } = placesWith({});
  const nothing = await places.getCachedTrafficLinesAsync();
  expect(nothing).toEqual({ lastUpdateTime: 0, TrafficLines: [] });
  const list = [airport('A', '莘庄')];
  await places.cacheTrafficLinesAsync(list, { ...nothing, lastUpdateTime: 100 });
  const record = { lastUpdateTime: 100, TrafficLines: list };
  expect(api.stored.get('train-traficlines-data')).toEqual(record);
  expect(await places.getStationsAsync()).toEqual(list);
  expect(api.sent(stations)).toEqual([]);
});

it.each([
  ['重庆', 'C'],
  ['长沙', 'C'],
  ['厦门', 'X'],
  ['衢州', 'Q'],
  ['paris', 'P'],
  ['', ''],
])('%s begins with %s', (name, letter) => expect(getFirstLetter(name)).toBe(letter));
