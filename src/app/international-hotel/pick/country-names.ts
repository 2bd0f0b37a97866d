import type { InterHotelCountry } from '../model/inter-hotel-search-condition';

/** Every part of a name finds its country, and so does a longer text with a whole name in it. */
export function isCountryNamed(
  { Code, Name, PinYin, EnglishName }: InterHotelCountry,
  keyword: string,
): boolean {
  const wanted = keyword.trim().toLowerCase();
  if (!wanted) return true;
  return [Code, Name, PinYin, EnglishName]
    .map((text = '') => text.trim().toLowerCase())
    .some((text) => text && (text.includes(wanted) || wanted.includes(text)));
}
