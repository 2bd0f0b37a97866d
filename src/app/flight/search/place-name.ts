import type { TrafficlineEntity } from '~/core/records/places';

const without = (text: string, ...words: string[]): string =>
  words.reduce((rest, word) => rest.replace(word, ''), text);

export const placeName = (place: TrafficlineEntity | undefined, isEn: boolean): string =>
  (isEn && place?.EnglishName) || place?.Nickname || '';

/** A domestic place without the words for an airport. */
export const cityName = (place: TrafficlineEntity | undefined, isEn: boolean): string =>
  without(placeName(place, isEn), '国际', '机场');

/** An international place without the words for an airport. */
export const interCityName = (place: TrafficlineEntity | undefined): string =>
  without(placeName(place, false), '国际机场', '机场');
