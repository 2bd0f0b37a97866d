/*
 * Drives the registration screen through its rendered buttons and inputs, with a fake backend and
 * a fake WeChat bridge. Requests to WeChat collect in a shared list of callbacks, which a test
 * answers by index in the order they were made. The cases cover the lock after refused data and
 * the two outcomes of asking WeChat for the number.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { RegistrationRegisterPage } from './registration-register.page';

const method = 'ApiRegisterUrl-Home-RegisterMobile';

describe('RegistrationRegisterPage', () => {
  let backend: FakeBackend;
  const answers: ((result?: string) => void)[] = [];

  beforeEach(() => {
    backend = new FakeBackend();
    TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
    vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    // Keeps the callback and answers nothing by itself, so a test decides when WeChat replies and
    // with what.
    vi.spyOn(WechatHelper, 'checkStep').mockImplementation((_key, _api, answer) => {
      answers.push(answer);
      return () => undefined;
    });
  });
  afterEach(() => {
    hostInfo.host = 'browser';
    // The list outlives a test; leftovers would shift the indexes and lengths that the next one
    // relies on.
    answers.length = 0;
    vi.restoreAllMocks();
  });

  async function open() {
    const fixture = TestBed.createComponent(RegistrationRegisterPage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    // Gives the consent, without which register returns before sending.
    page.querySelector<HTMLElement>('[role=checkbox]')!.click();
    // Searches anew at each call, because buttons come and go with the state of the page.
    const button = (text: string) =>
      [...page.querySelectorAll('ion-button')].find((one) => one.textContent.trim() === text);
    return {
      button,
      press: async (text: string) => {
        button(text)!.click();
        await fixture.whenStable();
      },
      type: async (name: string, value: string) => {
        // The label has to match in full, so 密码 does not find the row 确认密码.
        const find = () => page.querySelector<HTMLInputElement>(`input[aria-label=${name}]`);
        const input = await vi.waitUntil(find);
        input!.value = value;
        // ngModel takes the value from the event; setting the property alone would not reach the
        // signals.
        input!.dispatchEvent(new InputEvent('input', { bubbles: true }));
        await fixture.whenStable();
      },
    };
  }

  it('sends refused data again only when the code or a password has changed', async () => {
    backend.answers[method] = { Status: false, Message: '验证码错误' };
    const page = await open();
    await page.type('验证码', '123456');
    await page.type('密码', 'Winter24');
    await page.type('确认密码', 'Winter24');
    await page.press('立即注册');
    await vi.waitFor(() => expect(CoreHelper.alert).toHaveBeenLastCalledWith('验证码错误'));
    // The number is not among the sources of isCodeOk, so the button stays locked.
    await page.type('手机号', '13900000000');
    expect(page.button('立即注册')!.disabled).toBe(true);
    await page.type('验证码', '654321');
    expect(page.button('立即注册')!.disabled).toBe(false);
  });

  it("takes the number that WeChat holds, or asks for one when it doesn't come", async () => {
    hostInfo.host = 'wechatMini';
    backend.answers[method] = { Status: false, Message: '系统繁忙' };
    const page = await open();
    // The page asks for the profile on its own as it opens, which makes this the first request.
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    answers[0]!('{"wechatminicode":"a","nickName":"小林"}');

    await page.press('使用微信手机号');
    expect(page.button('发送验证码')).toBeUndefined();
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    // An answer without a result leaves the number unset, so the row for typing it returns.
    answers[1]!();
    await vi.waitFor(() => expect(page.button('发送验证码')).toBeDefined());

    await page.press('使用微信手机号');
    await vi.waitFor(() => expect(answers).toHaveLength(3));
    answers[2]!('{"encryptedData":"e","iv":"i","wechatminicode":"b"}');
    await page.type('密码', 'Winter24');
    await page.type('确认密码', 'Winter24');
    await page.press('立即注册');
    await vi.waitFor(() => expect(backend.of(method)).toHaveLength(1));
    // Both answers carried a code, "a" with the profile and "b" with the number; "b" has to win.
    expect(JSON.parse(backend.of(method)[0]!.fields['Data']!)).toMatchObject({
      Nickname: '小林',
      RegisterType: 'WechatMiniMobile',
      WechatMiniEncryptedData: 'e',
      WechatMiniCode: 'b',
    });
  });
});
