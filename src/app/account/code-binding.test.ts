/*
 * Drives `CodeBinding` through loading, asking for a code and acting, with a fake backend whose
 * answers are set before each call. The action named in one reply goes out with the next request,
 * so the tests set replies in order and then look at the signals, the alerts and what was sent. An
 * undefined result of `sendAction` means the binding is not done yet.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { CodeBinding } from './code-binding';

describe('CodeBinding', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  let backend: FakeBackend;
  let binding: CodeBinding;

  const steps = {
    load: 'ApiPasswordUrl-Mobile-Load',
    send: 'ApiPasswordUrl-Mobile-SendCode',
    act: 'ApiPasswordUrl-Mobile-Action',
  };
  // Data travels as JSON text in one field; parsing it lets whole objects be compared.
  const sent = (method: string) =>
    backend.of(method).map(({ fields }) => JSON.parse(fields['Data']!) as unknown);

  beforeEach(async () => {
    // Stubbed anew, so the last alert cannot stem from an earlier test.
    alert.mockReset().mockResolvedValue(null);
    backend = new FakeBackend();
    TestBed.configureTestingModule({ providers: [backend.provide()] });
    const Data = { Mobile: '13800000001', IsActiveMobile: true, Action: 'valid' };
    backend.answers[steps.load] = { Status: true, Data };
    binding = TestBed.runInInjectionContext(() => new CodeBinding('Mobile', '已被占用'));
    await binding.load();
  });
  afterAll(() => alert.mockRestore());

  it('proves the present number, then binds another, each with its own step', async () => {
    expect([binding.contact(), binding.isModiy()]).toEqual(['13800000001', false]);
    binding.code.set('000001');
    backend.answers[steps.act] = {
      Status: true,
      Data: { Mobile: '13800000001', IsActiveMobile: true, Action: 'BIND' },
    };
    // The second call comes while the first is under way; 'valid' appears only once among the
    // requests below, so it sends nothing.
    const twice = await Promise.all([binding.sendAction(), binding.sendAction()]);
    expect(twice).toEqual([undefined, undefined]);
    // The present number is proved, so contact and code are emptied for the new one.
    expect([binding.contact(), binding.code(), binding.isModiy()]).toEqual(['', '', true]);

    binding.contact.set('13900001234');
    binding.code.set('001234');
    backend.answers[steps.act] = { Status: true, Message: '好', Data: { Action: 'Finish' } };
    expect(await binding.sendAction()).toMatchObject({ Message: '好' });
    // 'valid' came with the load and 'BIND' with the first reply, sent back in the same capitals.
    expect(sent(steps.act)).toEqual([
      { Mobile: '13800000001', Code: '000001', Action: 'valid' },
      { Mobile: '13900001234', Code: '001234', Action: 'BIND' },
    ]);
  });

  it('takes no proof of the present number for a new one, also when nothing could be loaded', async () => {
    const Data = { IsActiveMobile: true, Action: 'bind' };
    backend.answers[steps.act] = { Status: true, Data };
    // Without a load there is no earlier step, yet a verified number together with 'bind' must not
    // pass for a finished binding.
    const unloaded = TestBed.runInInjectionContext(() => new CodeBinding('Mobile', ''));
    expect(await unloaded.sendAction()).toBeUndefined();
  });

  // The server's message wins, even beside a code with 'exist'; next comes the text given to the
  // constructor for a taken contact, and last a general one.
  it.each([
    [{ Message: '验证码错误', Code: 'exist' }, '验证码错误'],
    [{ Code: 'MobileExist' }, '已被占用'],
    [{}, '绑定错误'],
  ])('a refusal %o says "%s" and keeps what was typed', async (refusal, text) => {
    binding.code.set('123456');
    backend.answers[steps.act] = { Status: false, ...refusal };
    expect(await binding.sendAction()).toBeUndefined();
    expect(alert).toHaveBeenLastCalledWith(text);
    expect(binding.code()).toBe('123456');
  });

  it.each([
    [{ Status: true, Data: { SendInterval: 60 } }, 60, ''],
    [{ Status: true }, 0, ''],
    [{ Status: false, Message: '太频繁' }, 0, '太频繁'],
    [{ Status: false }, 0, '请稍后重试'],
  ])('a code asked for: %o', async (reply, seconds, text) => {
    backend.answers[steps.send] = reply;
    await binding.sendCode();
    expect(binding.countDown()).toBe(seconds);
    // `lastCall!` needs an alert in each row, also on success, where its first argument is empty.
    expect(alert.mock.lastCall![0] || '').toBe(text);
  });

  it('an address that is verified already is proved, not bound anew', async () => {
    const answer = (Data: object) => ({ Status: true, Data });
    backend.answers['ApiPasswordUrl-Email-Load'] = answer({
      Email: 'a.b@x.cn',
      IsActiveEmail: true,
    });
    // Unlike the number above, the proved address stays in place for the second step.
    const email = TestBed.runInInjectionContext(
      () =>
        new CodeBinding('Email', '', {
          startsBound: false,
          keepsContact: true,
          endsVerified: true,
        }),
    );
    await email.load();
    const next = { Email: 'a.b@x.cn', IsActiveEmail: true, Action: 'bind' };
    // One answer serves both calls: after the proof it only leads on to 'bind', after the bind it
    // ends the matter.
    backend.answers['ApiPasswordUrl-Email-Action'] = answer(next);
    expect(await email.sendAction()).toBeUndefined();
    expect([email.contact(), email.isFinish()]).toEqual(['a.b@x.cn', true]);
    expect(await email.sendAction()).toBeTruthy(); // now the address is bound
  });
});
