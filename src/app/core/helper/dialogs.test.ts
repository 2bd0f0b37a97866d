/*
 * Opens real dialogs in the page, presses what a user would press, and checks what `alert`, `ask`
 * and `toast` resolve with. The alert tests find their dialog by its header through `opened`, so
 * each one names the header it expects. Alerts share one page, so whatever is open is closed after
 * each test. The last two tests only check the wording of failures.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import {
  alert,
  ask,
  checkHasOverlay,
  dismissAlertLayer,
  getMsg,
  quietUntilTouched,
  reasonOf,
  toast,
} from './dialogs';
import { handles } from './handles';

/** The alert once it is open, with its buttons by their texts. */
async function opened(header: string) {
  const find = () => [...document.querySelectorAll('ion-alert')].find((a) => a.header === header);
  // The element can stand in the page before its buttons are drawn, so the wait is for a button.
  await vi.waitFor(() => expect(find()?.querySelector('button')).toBeTruthy());
  const buttons = [...find()!.querySelectorAll('button')];
  return { shown: find()!, buttons: new Map(buttons.map((b) => [b.textContent.trim(), b])) };
}

describe('dialogs', () => {
  // Injecting anything builds the test module and runs its initializers, which fill `handles`.
  beforeEach(() => void TestBed.inject(AlertController));
  afterEach(() => dismissAlertLayer());

  it('answer a question with the button that was tapped', async () => {
    const cases: [close: string, answer: boolean | null][] = [
      ['好', true],
      ['不', false],
      ['', null], // the phone's back button
    ];
    for (const [text, answer] of cases) {
      // An empty text ends a note at once, but a question opens all the same.
      const question = alert('', true, '好', '不', `Q${text}`);
      const { shown, buttons } = await opened(`Q${text}`);
      expect([...buttons.keys()]).toEqual(['不', '好']);
      expect(document.body.classList).toContain('app-helper-alert');
      // 好 runs the handler that sets true, 不 closes with the role cancel; the role backdrop does
      // neither, so the answer stays null.
      if (text) buttons.get(text)!.click();
      else await shown.dismiss(undefined, 'backdrop');
      expect(await question, text).toBe(answer);
    }
    expect(document.body.classList).not.toContain('app-helper-alert');
  });

  it('ask with the buttons for OK and cancel', async () => {
    const question = ask('继续？');
    const { buttons } = await opened('提示');
    expect([...buttons.keys()]).toEqual(['取消', '确定']);
    buttons.get('确定')!.click();
    expect(await question).toBe(true);
  });

  it('show one note at a time, and none without a text', async () => {
    expect(await alert('')).toBe(false);
    const first = alert({ Message: '一' });
    await opened('提示');
    const second = alert(new Error('二'), false, undefined, '', 'B');
    expect(await first).toBeNull();
    const { buttons } = await opened('B');
    buttons.get('确定')!.click();
    // The OK handler did set true, but a note gives null whatever was tapped.
    expect(await second).toBeNull();

    // Both are asked for in the same turn: the second waits in `opening` until the first is
    // presented, then closes it unanswered.
    const taps = ['一', '二'].map((text) => alert(text, true, '好', '', 'C'));
    expect(await taps[0]).toBeNull();
    (await opened('C')).buttons.get('好')!.click();
    expect(await taps[1]).toBe(true);
  });

  it('say nothing to who is taken from his screen, until he does something', async () => {
    quietUntilTouched();
    expect([await alert('登录已失效'), await toast('接口请求出错')]).toEqual([false, null]);
    // The capturing listener on the window ends the quiet within this call, so the next note
    // shows.
    document.body.click();
    const note = alert('用户名或密码错误');
    (await opened('提示')).buttons.get('确定')!.click();
    expect(await note).toBeNull();
  });

  it('keep a toast until its button is tapped', async () => {
    // With a close button the 10 ms give way to 0, which keeps the toast open.
    const gone = toast('已复制', 10, 'bottom', true);
    await vi.waitFor(async () => expect(await handles.toastController.getTop()).toBeTruthy());
    const shown = (await handles.toastController.getTop())!;
    expect(shown).toMatchObject({ duration: 0, message: '已复制' });
    // Until the shadow root is drawn this throws, and `waitFor` tries again.
    await vi.waitFor(() => shown.shadowRoot!.querySelector('button')!.click());
    expect(await gone).toBeNull();
  });

  it('tell of any overlay', async () => {
    expect(await checkHasOverlay()).toBe(false);
    const sheet = await handles.actionSheetController.create({ buttons: ['a'] });
    await sheet.present();
    expect(await checkHasOverlay()).toBe(true);
    await sheet.dismiss();
  });
});

it('the text of a failure is its message, and one without a text is told all the same', () => {
  expect(reasonOf({ Status: false })).toBe('接口调用异常');
  const cases = ['a', new Error('a'), { Message: 'a', message: 'b' }];
  expect(cases.map(getMsg)).toEqual(['a', 'a', 'a']);
  expect(getMsg(undefined)).toBe('');
});

it('an error of the code is reported, not read out', () => {
  // `reasonOf` gets this same handler through `handles.Injector`; the mock keeps the error out of
  // the test's log.
  const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  const fault = new TypeError("Cannot read properties of undefined (reading 'Id')");
  expect([reasonOf(fault), reasonOf(fault, '登录失败')]).toEqual(['接口调用异常', '登录失败']);
  expect(report).toHaveBeenCalledWith(fault);
});
