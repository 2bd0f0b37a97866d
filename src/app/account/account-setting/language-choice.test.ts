/*
 * Runs the language choice against a faked sheet and compares its result, the style and the
 * language.
 */
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { languageChoice } from './language-choice';

it.each([
  ['en', true, 'en', 'en'],
  ['', true, 'qlv', 'cn'],
  [undefined, false, 'en', 'en'],
])('the choice %o gives %o, the style "%s" and the language "%s"', async (data, ...expected) => {
  // 'qlv' differs from the starting style 'en', so the second row proves that Chinese takes its
  // style from the settings.
  const api = Object.assign(new FakeApi({}), { getAppConfig: async () => ({ Style: 'qlv' }) });
  TestBed.configureTestingModule({ providers: api.providers });
  const choose = TestBed.runInInjectionContext(languageChoice);
  CoreHelper.setStyle('en');
  CoreHelper.setStorage('language', 'en');
  // Closes at once with the row's data; undefined stands for a dismissal.
  const create = vi.spyOn(CoreHelper.actionSheetController, 'create').mockResolvedValue({
    present: async () => undefined,
    onDidDismiss: async () => ({ data }),
  } as unknown as HTMLIonActionSheetElement);
  // The choice is awaited first in the array, so style and language are read after it.
  expect([await choose(), CoreHelper.getStyle(), CoreHelper.getLanguage()]).toEqual(expected);
  create.mockRestore();
  localStorage.clear();
});
