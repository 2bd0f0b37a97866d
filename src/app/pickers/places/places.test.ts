/*
 * Checks the functions that turn raw place records into what a picker shows: marking and sorting,
 * grouping by letter, searching and laying out in rows. Records go through toPlaces first and its
 * result into the function under test, so the codes, tags and sequences below decide the expected
 * orders.
 */
import { describe, expect, it } from 'vitest';
import type { TrafficlineEntity } from '~/core/records/places';
import { hotelCities, stations } from './place-kinds';
import { byLetter, search, toPlaces, toRows, type Place } from './places';

const airport = (Code: string, Name: string, more: Partial<TrafficlineEntity> = {}) => ({
  Code,
  Name,
  ...more,
});
/**
 * An empty cell and a place without a code both come out as undefined.
 */
const codes = (places: readonly (Place | null)[]) => places.map((place) => place?.entry.Code);

const shanghai = { CityName: '上海', Pinyin: 'shanghai' };
/**
 * Listed out of sequence on purpose of the sorting, and with SHA twice: the city and one of its
 * airports differ in Tag only as far as the code can tell.
 */
const given = [
  airport('PVG', '上海浦东', { ...shanghai, Sequence: 3, Tag: 'Airport' }),
  airport('XMN', '厦门高崎', { CityName: '厦门', Pinyin: 'xiamen', Sequence: 2, IsHot: true }),
  airport('SHA', '上海', { ...shanghai, Sequence: 1, Tag: 'AirportCity' }),
  airport('SHA', '上海虹桥', { ...shanghai, Sequence: 4, Tag: 'Airport' }),
];

describe('places of a picker', () => {
  it('stand in order, hot ones first, and leave the given records alone', () => {
    const before = structuredClone(given);
    expect(codes(toPlaces(given, stations))).toEqual(['XMN', 'SHA', 'PVG', 'SHA']);
    expect(codes(toPlaces(given, hotelCities))).toEqual(['XMN', 'SHA', 'PVG', 'SHA']);
    // Sequence runs downwards for this kind, so the first SHA is the airport with 4 and the last
    // one the city with 1. The codes alone do not show that.
    const bySequence = { ...hotelCities, isHotFirst: false };
    expect(codes(toPlaces(given, bySequence))).toEqual(['SHA', 'PVG', 'XMN', 'SHA']);
    // Both options name SHA, but the tag decides which applies: the airport turns hot and moves up
    // behind 厦门高崎 (2 before 4), while the city is hidden and keeps its turn among the rest.
    const marked = toPlaces(given, stations, { extraHotAirports: ['SHA'], hideCityCodes: ['SHA'] });
    expect(
      marked.map(({ entry, isExtraHot, isHidden }) => [entry.Name, isExtraHot, isHidden]),
    ).toEqual([
      ['厦门高崎', false, false],
      ['上海虹桥', true, false],
      ['上海', false, true],
      ['上海浦东', false, false],
    ]);
    expect(given).toEqual(before);
  });

  it('stand under their letters, a code once under each', () => {
    // The city has Sequence 1 and comes before its airport, so it keeps the code SHA under S and
    // the airport is dropped.
    const letters = byLetter(toPlaces(given, stations), stations);
    expect(letters.map(({ letter, places }) => [letter, codes(places)])).toEqual([
      ['S', ['SHA', 'PVG']],
      ['X', ['XMN']],
    ]);
    // Without a code the name is the key. Its letter W sorts between S and X, hence index 1.
    const coded = [...given, { Name: '无码机场', Pinyin: 'wuma' } as TrafficlineEntity];
    expect(codes(byLetter(toPlaces(coded, stations), stations)[1]!.places)).toEqual([undefined]);
    expect(codes(search(toPlaces(coded, stations), 'xmn', stations))).toEqual(['XMN']);
    const long = [airport('3101', '上海'), airport('310101', '黄浦')];
    const kind = { ...hotelCities, maxListedCode: 4 };
    expect(codes(byLetter(toPlaces(long, kind), kind)[0]!.places)).toEqual(['3101']);
  });

  it.each([
    ['sha', stations, ['SHA', 'PVG', 'SHA']], // the code of one airport finds its city's
    ['xia', stations, []], // three letters are a code, nothing else
    ['xia', hotelCities, ['XMN']],
    [' Xiam ', stations, ['XMN']],
    ['虹桥', stations, ['SHA']],
    ['', stations, ['XMN', 'SHA', 'PVG', 'SHA']],
  ])('are found by "%s"', (typed, kind, found) =>
    expect(codes(search(toPlaces(given, stations), typed, kind))).toEqual(found),
  );

  // L has a name of exactly ten characters, which already counts as long. In "aLb" the row "a L"
  // is full with two, so b starts the next one, and that is filled up because it holds no long
  // name.
  it.each([
    ['abcd', ['a b c', 'd - -']],
    ['abL', ['a b', 'L']], // a long name needs the room of two
    ['aLb', ['a L', 'b - -']],
    ['LLa', ['L L', 'a - -']],
    ['abcL', ['a b c', 'L']],
  ])('lie in rows: %s', (names, rows) => {
    const places = [...names].map((name) =>
      airport(name, name === 'L' ? '一二三四五六七八九十' : name),
    );
    const laid = toRows(toPlaces(places, stations), 10);
    expect(
      laid.map((row) =>
        codes(row)
          .map((code) => code ?? '-')
          .join(' '),
      ),
    ).toEqual(rows);
  });
});
