import { defineCustomElement as defineButton } from '@ionic/core/components/ion-button.js';
import { defineCustomElement as defineOption } from '@ionic/core/components/ion-select-option.js';
import { defineCustomElement as defineSelect } from '@ionic/core/components/ion-select.js';
import { defineCustomElement as defineToast } from '@ionic/core/components/ion-toast.js';
import { of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { handles } from '~/core/helper/handles';
import { getNetWorkStatus$, listenNetworkStatus } from '~/core/helper/sources';
import { PageTranslator } from './page-translator';

const page = document.createElement('main');
const translate = vi.fn((texts: string[]) => of<string[] | undefined>(texts.map(inEnglish)));
let translator: PageTranslator;

const inEnglish = (text: string) => text.replace(/[\u4e00-\u9fa5]+/g, (word) => `T${word.length}`);
const scans = (count: number) => vi.advanceTimersByTimeAsync(800 * count);

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  document.body.append(page);
  translate.mockClear();
  translator = new PageTranslator(translate);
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

  it('translates what selects offer, show and ask for, and toasts', async () => {
    defineSelect();
    defineOption();
    defineToast();
    await show(`
      <ion-select placeholder="请选择"></ion-select>
      <ion-select value="1"><ion-select-option value="1">中文</ion-select-option></ion-select>
      <ion-select selected-text="护照类"></ion-select>
    `);
    const toast = Object.assign(document.createElement('ion-toast'), { message: '已保存好' });
    const list = `<p>${'直飞低价'.repeat(400)}</p>`.repeat(3);
    page.insertAdjacentHTML('afterbegin', `${list}<ion-modal>${list}</ion-modal>`);
    page.append(toast);
    await vi.waitFor(() => expect(toast.shadowRoot!.textContent).toContain('已'));
    await scans(2);
    expect(toast.shadowRoot!.querySelector('.toast-message')!.textContent).toBe('T4');
    const shown = () =>
      [...page.querySelectorAll('ion-select')].map(
        (select) => select.shadowRoot!.querySelector('.select-text')?.textContent,
      );
    await vi.waitFor(() => expect(shown()).toEqual(['T3', 'T2', 'T3']));
  });

  it('translates what is read out, last and on the screen in view, but no names', async () => {
    defineButton();
    await show(`
      <img alt="头像"><ion-button aria-label="添加"></ion-button>
      <button>删除<i class="notranslate" aria-label="李雨桐"></i></button>
      <div class="ion-page-hidden" aria-hidden="true"><i aria-label="出发地 Beijing"></i></div>
    `);
    expect(translate.mock.calls).toEqual([[['删除', '头像', '添加']]]);
    const inner = page.querySelector('ion-button')!.shadowRoot!.querySelector('button')!;
    expect([inner.ariaLabel, page.querySelector('img')!.alt]).toEqual(['T2', 'T2']);
    const screen = page.querySelector('.ion-page-hidden')!;
    screen.classList.remove('ion-page-hidden');
    screen.removeAttribute('aria-hidden');
    await scans(1);
    expect(screen.innerHTML).toBe('<i aria-label="T3 Beijing"></i>');
    expect(page.querySelector('.notranslate')!.ariaLabel).toBe('李雨桐');
  });

  it('sends nothing twice that comes and goes, and forgets it with its user', async () => {
    await show('<i aria-label="展开"></i>');
    const toggle = page.querySelector('i')!;
    for (const label of ['收起', '展开', '收起', '展开']) {
      toggle.ariaLabel = label;
      await scans(1);
      expect(toggle.ariaLabel).toBe('T2');
    }
    expect(translate.mock.calls).toEqual([[['展开']], [['收起']]]);
    translator.start(false);
    toggle.ariaLabel = '收起';
    await scans(1);
    expect(toggle.ariaLabel).toBe('收起');
  });

  it('takes a translation as it is, also with some Chinese left', async () => {
    translate.mockImplementationOnce((texts) => of(texts.map((text) => `Mr ${text}`)));
    expect(await show('<p>李</p><input placeholder="桐">', 5)).toBe(
      '<p>Mr 李</p><input placeholder="Mr 桐">',
    );
    expect(translate).toHaveBeenCalledOnce();
  });

  it('begins with the screen that is read, not with a long list behind it', async () => {
    const list = `<div class="ion-page-hidden"><p>${'直飞低价'.repeat(400)}</p><p>经停</p></div>`;
    await show(`${list}<div>购票须知</div>`, 3);
    expect(translate.mock.calls[0]![0][0]).toBe('购票须知');
    expect(page.textContent).not.toMatch(/[\u4e00-\u9fa5]/);
  });

  it('begins with what lies on top, a question before the sheet that asks it', async () => {
    const list = `<p>${'直飞低价'.repeat(400)}</p>`;
    const sheet = `<ion-modal>${list}<ion-footer>选好了</ion-footer></ion-modal>`;
    await show(`<div>${list}</div>${sheet}<ion-alert>是否退出</ion-alert>`, 3);
    expect(translate.mock.calls[0]![0].slice(0, 2)).toEqual(['是否退出', '选好了']);
    expect(page.textContent).not.toMatch(/[\u4e00-\u9fa5]/);
  });

  it('keeps a text apart from its neighbours', async () => {
    translate.mockImplementationOnce((texts) => of(texts.map((text) => inEnglish(text.trim()))));
    expect(await show('<p><b>￥5</b> 完成 <i>1</i></p>')).toBe('<p><b>￥5</b> T2 <i>1</i></p>');
  });

  it('needs no network for what shows without one', async () => {
    const [doubt, title] = [
      '上次提交没有得到回复，',
      '订单可能已经生成，请先到“我的订单”中确认，以免重复预订',
    ];
    await show(
      `<p>${doubt}${title}。仍要再次提交吗？</p><h2> 网络出问题啦！ </h2><i>网络错误甲</i>`,
    );
    expect(page.querySelector('p')!.textContent).toMatch(
      /^There was no answer .* Submit it once more\?$/,
    );
    expect(page.querySelector('h2')!.textContent).toBe(' There is no network! ');
    expect(translate.mock.calls).toEqual([[['网络错误甲']]]);
  });

  it('asks again for what failed without a network once that is back', async () => {
    handles.isQuiet = true;
    let isOnline = true;
    getNetWorkStatus$.subscribe((status) => (isOnline = status));
    listenNetworkStatus();
    await vi.waitFor(() => {
      window.dispatchEvent(new Event('offline'));
      expect(isOnline).toBe(false);
    });
    translate.mockImplementation(() => throwError(() => '网络中断，请检查网络'));
    await show(`<p>${'中'.repeat(2000)}</p><p>公告</p><p>网络中断，请检查网络。更新失败</p>`, 9);
    expect(page.textContent).toContain('公告No network. Please check your connection. The update');
    translate.mockImplementation((texts) => of(texts.map(inEnglish)));
    window.dispatchEvent(new Event('online'));
    await scans(2);
    expect(page.textContent).toMatch(/^T2000T2No/);
  });

  it('sends long pages in batches', async () => {
    await show([...'甲乙丙丁'].map((sign) => `<p>${sign.repeat(1000)}</p>`).join(''), 4);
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
