/*
 * Runs the real `IdentityService` against a fake backend and checks how often it asks the server,
 * whom it then takes as logged in and what the user is told. `backend.answers` holds the reply by
 * method: an object is the body, a number a failure, a function a reply that the test releases
 * later. The ticket kept by `CoreHelper` is shared state, so it is set before the service is
 * injected and emptied after each test. Several tests change the answer between two steps, and
 * that order decides what they prove.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { AppSettings } from '~/core/api/app-settings';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from './identity.service';

const get = 'ApiHomeUrl-Identity-Get';
const check = 'ApiHomeUrl-Identity-Check';

describe('IdentityService', () => {
  let backend: FakeBackend;
  const alert = vi.fn(async () => true);

  // The ticket must be there before a test injects the service, whose first identity is built from
  // it: a ticket without `Id`, which is what sets off a look-up. `alert` is one mock for the whole
  // suite, so its calls are cleared here.
  beforeEach(() => {
    backend = new FakeBackend();
    TestBed.configureTestingModule({ providers: [backend.provide()] });
    vi.spyOn(CoreHelper, 'alert').mockImplementation(alert as never);
    CoreHelper.setTicket('a+b/c=');
    vi.clearAllMocks();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    CoreHelper.setTicket('');
  });

  it('looks a stored ticket up once for all who ask', async () => {
    backend.answers[get] = { Data: { Id: '7', Ticket: 'a+b/c=' } };
    const identity = TestBed.inject(IdentityService);
    const states: boolean[] = [];
    identity.getStatus().subscribe((isLoggedIn) => states.push(isLoggedIn));
    const all = await Promise.all(Array.from({ length: 10 }, () => identity.getIdentityAsync()));
    expect(all.every((one) => one?.Id === '7')).toBe(true);
    // A single `true`: the identity is set before the look-up's promise resolves, and `switchMap`
    // then drops that promise's own result.
    expect(states).toEqual([true]);
    expect(backend.calls.filter(({ method }) => method === get)).toHaveLength(1);
    expect(backend.of(get)[0]!.fields['Data']).toBe('{"Ticket":"a+b/c="}');
    // Look-ups go through `postForm`; only the device login uses `postSigned`.
    expect(backend.of(get)[0]!.fields).not.toHaveProperty('Sign');
  });

  it('counts a failed look-up as nobody, says why once, and asks again', async () => {
    backend.answers[get] = 500;
    const identity = TestBed.inject(IdentityService);
    const both = [identity.getIdentityAsync(), identity.getIdentityAsync()];
    expect(await Promise.all(both)).toEqual([null, null]);
    expect(alert).toHaveBeenCalledExactlyOnceWith('接口调用异常');
    // The failure left the ticket in place and nothing was kept of the failed load, so the next
    // caller sends a new request.
    backend.answers[get] = { Data: { Id: '7', Ticket: 't' } };
    expect((await identity.getIdentityAsync())!.Id).toBe('7');
  });

  it('takes only an answer for nobody where the login depends on it', async () => {
    backend.answers[get] = 500;
    const answer = Promise.withResolvers<boolean>();
    alert.mockReturnValueOnce(answer.promise);
    const identity = TestBed.inject(IdentityService);
    const asked = identity.whoIsThere();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('接口调用异常', true, '点击刷新'));
    // Has to change while the dialog is still open: closing it starts the next round of the loop,
    // which would otherwise meet the 500 again.
    backend.answers[get] = { Data: { Id: '7', Ticket: 't' } };
    answer.resolve(true);
    expect((await asked)?.Id).toBe('7');
  });

  it('drops the reply that comes after a logout', async () => {
    const late = Promise.withResolvers<object>();
    backend.answers[get] = () => late.promise as never;
    const identity = TestBed.inject(IdentityService);
    const asked = identity.getIdentityAsync();
    // The look-up notes the ticket as its request goes out. A logout before that would leave no
    // difference for the late reply to show.
    await vi.waitFor(() => expect(backend.of(get)).toHaveLength(1));
    identity.removeIdentity();
    late.resolve({ Data: { Id: '7', Ticket: 'a+b/c=' } });
    // The caller gets the emptied identity, an object whose `Id` is null, rather than null itself.
    expect((await asked)?.Id).toBeFalsy();
    expect(CoreHelper.getTicket()).toBe('');
  });

  it('asks who is there by now when another tab has logged in during the question', async () => {
    const late = Promise.withResolvers<object>();
    backend.answers[get] = () => late.promise as never;
    const asked = TestBed.inject(IdentityService).whoIsThere();
    await vi.waitFor(() => expect(backend.of(get)).toHaveLength(1));
    // Changes the kept ticket alone, as another tab would; the service's own identity still holds
    // the old one. The reply for 7 is then dropped and the new ticket looked up.
    CoreHelper.setTicket('other');
    backend.answers[get] = { Data: { Id: '8', Ticket: 'other' } };
    late.resolve({ Data: { Id: '7', Ticket: 'a+b/c=' } });
    expect((await asked)?.Id).toBe('8');
    expect(CoreHelper.getTicket()).toBe('other');
  });

  it('does not ask for ever about an identity without id', async () => {
    backend.answers[get] = { Data: { Ticket: 'a+b/c=' } };
    const status = vi.fn();
    TestBed.inject(IdentityService).getStatus().subscribe(status);
    await vi.waitFor(() => expect(status).toHaveBeenLastCalledWith(false));
    // Setting the identity emits again, with a ticket and still no `Id`. Had the service not noted
    // that ticket, each reply would start another look-up; the pause gives such a request time to
    // show.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(backend.of(get)).toHaveLength(1);
  });

  it('asks every two minutes for a login elsewhere, and then says so and logs out', async () => {
    // The check takes its address from the loaded settings and ends silently without one.
    await TestBed.inject(AppSettings).getAppConfig();
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    const identity = TestBed.inject(IdentityService);
    identity.setIdentity({ Id: '7', Ticket: 't' });
    const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
    backend.answers['Check'] = { Status: false };
    backend.answers[check] = { Status: false };
    await Promise.all([identity.identityCheck(), identity.identityCheck()]);
    // Both calls shared one question, and its reply set the timer at 0 ms. At 119,999 ms nothing
    // more is asked; the next millisecond completes the 120,000.
    await vi.advanceTimersByTimeAsync(119_999);
    expect(backend.of(check)).toHaveLength(1);
    const closed = Promise.withResolvers<boolean>();
    alert.mockReturnValueOnce(closed.promise);
    backend.answers[check] = { Status: true, Message: '您的账号已在别处登录' };
    await vi.advanceTimersByTimeAsync(1);
    expect(alert.mock.lastCall).toEqual(['您的账号已在别处登录', true, '确定']);
    // The logout waits until the user closes the message.
    expect(CoreHelper.getTicket()).toBe('t');
    closed.resolve(true);
    // Longer than two intervals: a timer still running would bring the count of questions above
    // two.
    await vi.advanceTimersByTimeAsync(300_000);
    expect(CoreHelper.getTicket()).toBe('');
    expect(go).toHaveBeenCalledWith('login', { queryParams: { preventAutoLogin: true } });
    expect(backend.of(check)).toHaveLength(2);
  });
});
