import type { TrafficlineEntity } from '~/core/records/places';

const without = (text = '', ...words: string[]): string =>
  words.reduce((rest, word) => rest.replace(word, ''), text);

/** A domestic place as a search shows it. That of a ticket to be changed may have its city's name alone. */
export function cityName(place: TrafficlineEntity | undefined, isEn: boolean): string {
  const name = place?.Nickname || place?.CityName;
  return isEn ? place?.EnglishName || name || '' : without(name, '国际', '机场');
}

/** An international place as a search shows it. */
export const interCityName = (place: TrafficlineEntity | undefined): string =>
  without(place?.Nickname, '国际机场', '机场');
