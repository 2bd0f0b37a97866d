/*
 * Runs MobileLogin against a fake backend whose answers are keyed by request name, so that a test
 * sets what the server says and then counts the requests that reached it. The tests share the
 * `backend` variable, which `create` fills anew, so `create` has to run before a test reads or
 * changes it.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { MobileLogin, mobileProblem } from './mobile-login';

// The second digit has to be 3 to 9, so 12012345678 fails, while 8613912345678 passes because a
// leading 86 is allowed for.
it.each([
  ['', '请输入手机号码'],
  ['1391234567', '请输入正确的手机号码'],
  ['12012345678', '请输入正确的手机号码'],
  ['13912345678', ''],
  ['19912345678', ''],
  ['8613912345678', ''],
])('%s', (mobile, problem) => {
  expect(mobileProblem(mobile)).toBe(problem);
});

describe('MobileLogin', () => {
  const register = 'ApiRegisterUrl-Home-RegisterMobile';
  const login = 'ApiLoginUrl-Home-MobileLogin';
  const sent = { Status: true, Data: { SendInterval: 60 } };
  let backend: FakeBackend;

  // The refusal of the login code contains 注册, which makes `sendCode` look at the register type;
  // that argument then decides whether a registration code is asked for.
  function create(mobileRegisterType: string): MobileLogin {
    const Data = { Urls: {}, Token: 'key', RegisterType: mobileRegisterType };
    backend = new FakeBackend();
    Object.assign(backend.answers, {
      Setting: { Status: true, Data },
      SendLoginMobileCode: { Status: false, Message: '该手机号尚未注册' },
      'ApiRegisterUrl-Home-SendMobileCode': sent,
      [login]: { Status: true, Data: { Id: '7', Ticket: 't' } },
    });
    TestBed.configureTestingModule({ providers: [backend.provide(), MobileLogin] });
    return TestBed.inject(MobileLogin);
  }

  // The ticket and the storage are global and outlive the TestBed, so a login in one test would
  // leak into the next.
  afterEach(() => {
    CoreHelper.setTicket('');
    localStorage.clear();
  });

  it('registers only the number that the code was for, and again after a wrong code', async () => {
    const mobileLogin = create('mobileloginauto');
    await mobileLogin.sendCode('19912345678');
    expect(mobileLogin.countDown.seconds()).toBe(60);
    await mobileLogin.login('13800000001', '1');
    expect(backend.of(register)).toHaveLength(0);

    // A refusal is thrown before the remembered number is cleared, so the second try registers
    // again: two requests.
    backend.answers[register] = { Status: false, Message: '验证码错误' };
    for (const code of ['1', '2']) {
      await expect(mobileLogin.login('19912345678', code)).rejects.toBe('验证码错误');
    }
    expect(backend.of(register)).toHaveLength(2);

    // Somebody has registered it meanwhile: the code logs in.
    backend.answers[register] = { Status: false, Code: 'Exist', Message: '已注册' };
    expect((await mobileLogin.login('19912345678', '3')).Ticket).toBe('t');
    // Index 1, because the login with 13800000001 was the first request of this kind.
    expect(JSON.parse(backend.of(login)[1]!.fields['Data']!)).toMatchObject({ Code: '3' });
  });

  it('leaves a number without account alone where the settings say so', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const mobileLogin = create('mobile');
    await mobileLogin.sendCode('19912345678');
    expect(backend.of('ApiRegisterUrl-Home-SendMobileCode')).toHaveLength(0);
    expect([mobileLogin.countDown.seconds(), mobileLogin.isNew('19912345678')]).toEqual([0, false]);
    expect(alert).toHaveBeenCalledExactlyOnceWith('该手机号尚未注册');
    alert.mockRestore();
  });
});
