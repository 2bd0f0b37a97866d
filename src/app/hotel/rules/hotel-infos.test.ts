/*
 * Checks that details sharing a tag become one row without altering the records they came from,
 * when a row counts as long, and that the mainland mark needs an exact text.
 */
import { infosOf, infoText, isMainlandOnly } from './hotel-infos';

const mainlandOnly = { Tag: 'Reminder', Name: '提示', Description: '仅接待大陆客人' };

describe('information of a hotel', () => {
  it('stands once for each tag, the record as it came', () => {
    const details = [
      { Tag: 'Wifi', Name: '网络', Description: 'Free' },
      { Tag: 'ArrivalTime', Name: '入住', Description: 14 as unknown as string },
      { Tag: 'Wifi', Name: '无线', Description: 'FREE' },
      { Tag: 'Wifi', Description: '大堂' },
    ];
    // A deep copy, because a shallow one would share the records and hide a change to them.
    const before = structuredClone(details);
    const [wifi, arrival] = infosOf(details);
    // FREE drops out as a repeat of Free, since case is ignored; the separator's own markup makes
    // the text HTML.
    expect(wifi).toMatchObject({
      name: '网络',
      text: "Free<span class='line'>|</span>大堂",
      isHtml: true,
    });
    expect(infoText(arrival!)).toBe('14点之后');
    expect(details).toEqual(before);
  });

  // Length decides for Description alone, between 15 and 16.
  it.each([
    ['Description', 15, false],
    ['Description', 16, true],
    ['Traffic', 1, true],
    ['Other', 99, false],
  ])('%s of %i characters is long: %s', (Tag, length, isLong) => {
    expect(infosOf([{ Tag, Description: 'x'.repeat(length) }])[0]!.isLong).toBe(isLong);
  });

  it('says that only guests of the mainland may come, whatever else it says', () => {
    const more = { ...mainlandOnly, Description: '需出示身份证' };
    expect([[more, mainlandOnly], [more], undefined].map(isMainlandOnly)).toEqual([
      true,
      false,
      false,
    ]);
  });
});
