import type { TrafficlineEntity } from '~/core/records/places';
import type { CityPickerOptions } from './city-picker.records';
import type { PlaceKind } from './place-kinds';

/** An entry as a picker works on it. The caller's own record stays as it is. */
export interface Place {
  readonly entry: TrafficlineEntity;
  readonly isHot: boolean;
  /** Hot because the request asks for it. */
  readonly isExtraHot: boolean;
  /** A city that is not shown among airports. */
  readonly isHidden: boolean;
}

export type Marks = Pick<CityPickerOptions, 'hideCityCodes' | 'extraHotAirports'>;

const searched = [
  'Code',
  'Name',
  'Nickname',
  'CityName',
  'Pinyin',
  'AirportCityCode',
  'Initial',
  'FirstLetter',
  'EnglishName',
] as const;

/** What a search looks at. Made when one runs: a picker that opens has no time for it. */
const matchStr = ({ entry }: Place): string =>
  searched
    .map((field) => entry[field])
    .filter(Boolean)
    .join(',')
    .toLowerCase();

export function toPlace(given: TrafficlineEntity, marks: Marks = {}): Place {
  const FirstLetter = given.FirstLetter || given.Pinyin?.charAt(0).toUpperCase() || '';
  const entry = { ...given, FirstLetter };
  const tag = entry.Tag?.toLowerCase();
  const isAmong = (codes?: readonly string[]) => !!entry.Code && !!codes?.includes(entry.Code);
  const isExtraHot = tag === 'airport' && isAmong(marks.extraHotAirports);
  return {
    entry,
    isHot: !!entry.IsHot || isExtraHot,
    isExtraHot,
    isHidden: tag === 'airportcity' && isAmong(marks.hideCityCodes),
  };
}

/** The entries in the order of their `Sequence` and their heat; the kind tells which counts first. */
export function toPlaces(
  entries: readonly TrafficlineEntity[],
  { isDescending, isHotFirst }: PlaceKind,
  marks?: Marks,
): Place[] {
  const sign = isDescending ? -1 : 1;
  const bySequence = (a: Place, b: Place) =>
    sign * ((a.entry.Sequence ?? 0) - (b.entry.Sequence ?? 0));
  const byHeat = (a: Place, b: Place) => Number(b.isHot) - Number(a.isHot);
  return entries
    .map((entry) => toPlace(entry, marks))
    .sort((a, b) =>
      isHotFirst ? byHeat(a, b) || bySequence(a, b) : bySequence(a, b) || byHeat(a, b),
    );
}

/** Airports and their city can share a code. */
export const isSamePlace = (one: TrafficlineEntity, other: TrafficlineEntity): boolean =>
  one.Code === other.Code && one.Tag === other.Tag;

export interface Letter {
  readonly letter: string;
  readonly places: readonly Place[];
}

/** The places by first letter; a code stands once under each, and so does the name of a place without one. */
export function byLetter(places: readonly Place[], { maxListedCode }: PlaceKind): Letter[] {
  const letters = new Map<string, Map<string, Place>>();
  for (const place of places) {
    const { FirstLetter: letter = '', Name, Code: code = Name } = place.entry;
    if (place.entry.Code && code.length > maxListedCode) continue;
    const group = letters.get(letter) ?? new Map<string, Place>();
    if (!group.has(code)) group.set(code, place);
    letters.set(letter, group);
  }
  return [...letters]
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([letter, group]) => ({ letter, places: [...group.values()] }));
}

/** The places that a typed text finds, in their order; all of them for an empty one. */
export function search(places: readonly Place[], typed: string, kind: PlaceKind): readonly Place[] {
  const text = typed.trim().toLowerCase();
  const isCode = kind.hasCodes && text.length === 3 && /[a-z]/.test(text);
  if (!isCode) return places.filter((place) => matchStr(place).includes(text));
  const cities = places
    .filter(({ entry }) => entry.Code?.toLowerCase() === text)
    .flatMap(({ entry }) => entry.CityName?.toLowerCase() || []);
  return places.filter((place) => {
    const text = matchStr(place);
    return cities.some((city) => text.includes(city));
  });
}

const columns = 3;

/**
 * Lays cells out in rows of three; one with a long name has a neighbour at most. The last row is filled
 * up with empty cells.
 */
export function toRows(places: readonly Place[], longName: number): (Place | null)[][] {
  const isLong = (place: Place | null) => !!place && place.entry.Name.length >= longName;
  const rows: (Place | null)[][] = [];
  for (const place of places) {
    if (!place.entry.Name) continue;
    const row = rows.at(-1);
    const room = isLong(place) || row?.some(isLong) ? columns - 1 : columns;
    if (row && row.length < room) row.push(place);
    else rows.push([place]);
  }
  const last = rows.at(-1);
  while (last && last.length < columns && !last.some(isLong)) last.push(null);
  return rows;
}
