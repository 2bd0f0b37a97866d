/*
 * Checks that `LanguageHelper` picks its wording from what is stored at the moment of each call,
 * including the fallback from language to style.
 */
import { smallStore } from '~/core/helper/small-store';
import { LanguageHelper } from './language-helper';

// A language left by one test would otherwise decide the texts of the next.
beforeEach(() => localStorage.clear());

it('follows the stored language, else the stored style', () => {
  const cases: [language: string | null, style: string | null, text: string][] = [
    [null, null, '确定'],
    ['en', null, 'Ok'],
    ['', 'en', '确定'],
    [null, 'en', 'Ok'],
    [null, 'qlv', '确定'],
  ];
  for (const [language, style, text] of cases) {
    // Null stands for nothing stored, so the style decides; the empty language in the third row
    // still outranks 'en'.
    smallStore.set('language', language);
    smallStore.set('style', style);
    expect(LanguageHelper.getConfirmTip(), `${language} ${style}`).toBe(text);
  }
});

it('fills in numbers and flags', () => {
  expect(LanguageHelper.getRoundTripTotalDaysTip(3)).toBe('共3天');
  expect(LanguageHelper.Order.getBookTicketWaitingTip()).toBe('您的订单正在预订');
  smallStore.set('language', 'en');
  expect(LanguageHelper.getRoundTripTotalDaysTip(3)).toBe('Total 3 days');
  expect([LanguageHelper.getSundayTip(), LanguageHelper.getSundayTip(false)]).toEqual([
    'Sun.',
    'Sunday',
  ]);
});
