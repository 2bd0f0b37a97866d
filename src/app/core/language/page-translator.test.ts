import { defineCustomElement as defineOption } from '@ionic/core/components/ion-select-option.js';
import { defineCustomElement as defineSelect } from '@ionic/core/components/ion-select.js';
import { of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PageTranslator } from './page-translator';

const page = document.createElement('main');
const translate = vi.fn((texts: string[]) => of<string[] | undefined>(texts.map(inEnglish)));
const translator = new PageTranslator(translate);

const inEnglish = (text: string) => text.replace(/[\u4e00-\u9fa5]+/g, (word) => `T${word.length}`);
const scans = (count: number) => vi.advanceTimersByTimeAsync(800 * count);

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  document.body.append(page);
  translate.mockClear();
});

afterEach(() => {
  translator.stop();
  page.remove();
  vi.useRealTimers();
});

async function show(html: string, count = 1): Promise<string> {
  page.innerHTML = html;
  translator.start();
  await scans(count);
  return page.innerHTML;
}

describe('PageTranslator', () => {
  it('translates texts and placeholders, and nothing that is marked or typed', async () => {
    const kept =
      '<b notranslate="">李</b><i class="notranslate">雨<u>桐</u></i><textarea>谢谢</textarea>';
    expect(await show(`<p>酒店 3 晚</p><input placeholder="城市">${kept}`)).toBe(
      `<p>T2 3 T1</p><input placeholder="T2">${kept}`,
    );
    await scans(3);
    expect(translate.mock.calls).toEqual([[['城市', '酒店 3 晚']]]);
    page.append('机票');
    await scans(1);
    expect(translate).toHaveBeenLastCalledWith(['机票']);
  });

  it('translates what selects offer, show and ask for', async () => {
    defineSelect();
    defineOption();
    await show(`
      <ion-select placeholder="请选择"></ion-select>
      <ion-select value="1"><ion-select-option value="1">中文</ion-select-option></ion-select>
    `);
    const shown = () =>
      [...page.querySelectorAll('ion-select')].map(
        (select) => select.shadowRoot!.querySelector('.select-text')?.textContent,
      );
    await vi.waitFor(() => expect(shown()).toEqual(['T3', 'T2']));
  });

  it('takes a translation as it is, also with some Chinese left', async () => {
    translate.mockImplementationOnce((texts) => of(texts.map((text) => `Mr ${text}`)));
    expect(await show('<p>李</p><input placeholder="桐">', 5)).toBe(
      '<p>Mr 李</p><input placeholder="Mr 桐">',
    );
    expect(translate).toHaveBeenCalledOnce();
  });

  it('sends long pages in batches', async () => {
    await show(`<p>${'中'.repeat(1000)}</p>`.repeat(4), 4);
    expect(translate.mock.calls.map(([texts]) => texts.length)).toEqual([2, 2]);
    expect(page.textContent).toBe('T1000'.repeat(4));
  });

  it.each([
    ['too few texts', () => of(['one'])],
    ['no texts', () => of(undefined)],
    ['a failure', () => throwError(() => '网络错误')],
  ])('leaves a batch alone after four times %s', async (_, answer) => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    translate.mockImplementation(answer);
    const html = '<p>甲</p><p>乙</p>';
    expect(await show(html, 10)).toBe(html);
    expect(translate).toHaveBeenCalledTimes(4);
    translate.mockImplementation((texts) => of(texts.map(inEnglish)));
    page.append('丙');
    await scans(1);
    expect(page.textContent).toBe('T1T1T1');
    log.mockRestore();
  });
});
