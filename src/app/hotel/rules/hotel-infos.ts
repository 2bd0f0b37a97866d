import type { HotelDetail } from '~/core/records/hotels';

/** What is known of a hotel under one tag, as it is shown. */
export interface HotelInfo {
  tag: string;
  name: string;
  /** HTML when `isHtml`. */
  text: string;
  isHtml: boolean;
  /** Shown in part until it is tapped. */
  isLong: boolean;
  /** What a closed row shows in place of the text. */
  overview?: string;
}

const separator = "<span class='line'>|</span>";

/** One entry for each tag, with its different texts. The details stay as they came. */
export function infosOf(details: readonly HotelDetail[] = []): HotelInfo[] {
  const tags = [...new Set(details.map(({ Tag = '' }) => Tag))];
  return tags.map((tag) => {
    const own = details.filter(({ Tag = '' }) => Tag === tag);
    const texts = own.map(({ Description }) => String(Description ?? '')); // some are numbers
    const isFirst = (text: string, i: number) =>
      texts.findIndex((each) => each.toLowerCase() === text.toLowerCase()) === i;
    const text = texts.filter(isFirst).join(separator);
    return {
      tag,
      name: own[0]!.Name ?? '',
      text,
      isHtml: /<[^>]+>/.test(text),
      isLong: isLong(tag, text),
      overview: own.find(({ OverviewDesc }) => OverviewDesc)?.OverviewDesc,
    };
  });
}

const isLong = (tag: string, text: string): boolean =>
  ['IntroEditor', 'Traffic'].includes(tag) || (tag === 'Description' && text.length >= 16);

/** Times of arrival and departure say from or until when. */
export function infoText({ tag, text }: HotelInfo): string {
  const endings: Record<string, string> = { ArrivalTime: '点之后', DepartureTime: '点之前' };
  return text + (endings[tag] ?? '');
}

/** The hotel says, among other things, that it takes guests of the mainland only. */
export const isMainlandOnly = (details: readonly HotelDetail[] = []): boolean =>
  details.some(({ Description }) => Description === '仅接待大陆客人');
