import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import { startParams } from '~/core/start/start-params';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { LoginService } from './login.service';

const deviceLogin = 'ApiLoginUrl-Home-DeviceLogin';
const somebody = { Id: '7', Ticket: 't', Token: 'next' };

describe('LoginService', () => {
  let backend: FakeBackend;
  let url: string;
  const setWebSocket = vi.fn();
  const identityCheck = vi.fn(async () => undefined);
  const go = vi.fn(async (path: string) => {
    url = `/${path}`;
    return true;
  });

  function create(): LoginService {
    vi.spyOn(TestBed.inject(ApiService), 'setWebSocket').mockImplementation(setWebSocket);
    vi.spyOn(TestBed.inject(IdentityService), 'identityCheck').mockImplementation(identityCheck);
    return TestBed.inject(LoginService);
  }

  /** On a phone that may log in by itself. */
  async function createOnPhone(): Promise<LoginService> {
    playPhone('android');
    const service = create();
    CoreHelper.setIsReadPrivacy(true);
    CoreHelper.setStorage('loginToken', 'token');
    backend.answers['ApiPasswordUrl-Device-Bind'] = { Status: false, Code: 'EXIST' };
    expect(await service.bindDevice({ Mobile: '13800000001', MobileCode: '1' })).toBe(true);
    return service;
  }

  beforeEach(() => {
    backend = new FakeBackend();
    backend.answers[deviceLogin] = { Status: true, Data: somebody };
    TestBed.configureTestingModule({ providers: [backend.provide()] });
    url = '/home';
    vi.clearAllMocks();
    vi.spyOn(CoreHelper, 'go').mockImplementation(go as never);
    vi.spyOn(CoreHelper, 'goRoot').mockImplementation(go as never);
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockImplementation(() => url);
  });

  afterEach(() => {
    vi.restoreAllMocks();
    CoreHelper.preventAutoLogin = false;
    CoreHelper.setStorage('loginToken', null);
    localStorage.clear();
    for (const name of Object.keys(startParams)) delete startParams[name];
  });

  it('logs in at the address that the settings give, or says why not', async () => {
    const settings = { Urls: {}, Token: 'key', LoginUrl: 'https://login.example/in' };
    backend.answers['Setting'] = { Status: true, Data: settings };
    const service = create();
    const method = 'ApiLoginUrl-Home-Login';
    backend.answers[method] = { Status: false, Message: '用户名或密码错误' };
    await expect(service.loginByPassword('staff', 'x')).rejects.toBe('用户名或密码错误');
    expect(CoreHelper.getTicket()).toBe('');

    backend.answers[method] = { Status: true, Data: somebody };
    await service.loginByPassword('staff', 'y');
    expect([CoreHelper.getTicket(), CoreHelper.getStorage('loginToken')]).toEqual(['t', 'next']);
    const { url: address, fields } = backend.of(method)[1]!;
    expect(address).toBe(settings.LoginUrl);
    expect(JSON.parse(fields['Data']!)).toEqual({ Name: 'staff', Password: 'y', LoginType: 'H5' });
  });

  it('opens the message socket for every login, or checks for logins elsewhere', async () => {
    create();
    const socket = 'ApiHomeUrl-Identity-GetWebSocketUrl';
    const identity = TestBed.inject(IdentityService);
    backend.answers[socket] = { Status: true, Data: { Url: 'ws://messages.example' } };
    identity.setIdentity(somebody);
    await vi.waitFor(() => expect(setWebSocket).toHaveBeenCalledWith('ws://messages.example'));
    backend.answers[socket] = 500;
    identity.setIdentity({ ...somebody, Ticket: 'other' });
    await vi.waitFor(() => expect(identityCheck).toHaveBeenCalledOnce());
  });

  it('logs a bound phone in by itself, once for all who ask', async () => {
    const service = await createOnPhone();
    expect(await Promise.all([service.autoLogin(), service.autoLogin()])).toEqual([true, true]);
    expect(backend.of(deviceLogin)).toHaveLength(1);
    expect(CoreHelper.getStorage('loginToken')).toBe('next');
  });

  it('keeps who logged in himself while the phone was still at it', async () => {
    const service = await createOnPhone();
    const late = Promise.withResolvers<object>();
    backend.answers[deviceLogin] = () => late.promise;
    const attempt = service.autoLogin();
    await vi.waitFor(() => expect(backend.of(deviceLogin)).toHaveLength(1));
    TestBed.inject(IdentityService).setIdentity({ Id: '8', Ticket: 'own' });
    late.resolve({ Status: true, Data: somebody });
    await attempt;
    expect(CoreHelper.getTicket()).toBe('own');
  });

  it.each<[string, () => void]>([
    ['after a logout', () => (CoreHelper.preventAutoLogin = true)],
    ['without consent', () => CoreHelper.setIsReadPrivacy(false)],
    [
      'on a phone never bound',
      () => CoreHelper.setStorage('_simulated-phone_deviceBinded_', false),
    ],
    ['without a token', () => CoreHelper.setStorage('loginToken', null)],
    ['when somebody is there', () => TestBed.inject(IdentityService).setIdentity(somebody)],
  ])('does not try %s', async (_name, change) => {
    const service = await createOnPhone();
    change();
    expect(await service.autoLogin()).toBe(false);
    expect(backend.of(deviceLogin)).toEqual([]);
  });

  it('has an unknown phone bound, and sends the user on to the page that he wanted', async () => {
    playPhone('android');
    const service = create();
    CoreHelper.setTicket('t');
    const check = 'ApiPasswordUrl-Device-Check';
    const wanted = { path: '/order-list?tab=2' };

    backend.answers[check] = { Status: true, Data: { Mobile: '13800000001' } };
    CoreHelper.setToPageAfterAuthorize(wanted);
    void service.enterApp({ checkDevice: true });
    await service.openWantedPage(); // the home is there before the answer
    const queryParams = { IsActiveMobile: 'false', Mobile: '13800000001', Path: wanted.path };
    expect(go).toHaveBeenLastCalledWith('account-bind', { queryParams });
    expect(await service.getDeviceIsBinded()).toBe(false);
    await service.openWantedPage();
    expect(go).toHaveBeenLastCalledWith(wanted.path); // for who comes back unbound
    expect(go).toHaveBeenCalledTimes(3);

    backend.answers[check] = { Status: true };
    CoreHelper.setToPageAfterAuthorize(wanted);
    void service.enterApp({ checkDevice: true });
    await service.openWantedPage();
    expect(await service.getDeviceIsBinded()).toBe(true);
    await service.openWantedPage();
    expect(go).toHaveBeenCalledTimes(5);
    expect(go).toHaveBeenLastCalledWith(wanted.path);

    CoreHelper.setToPageAfterAuthorize(wanted);
    void service.enterApp({ checkDevice: true });
    const url = vi.spyOn(CoreHelper.Router, 'url', 'get');
    url.mockReturnValueOnce('/home').mockReturnValueOnce('/my'); // he goes on before the answer
    await service.openWantedPage();
    await service.openWantedPage(); // and comes back
    expect(go).toHaveBeenCalledTimes(6);
  });

  it('lets a wanted page wait for the check of the phone, but not long; the phone is bound later', async () => {
    playPhone('android');
    const service = create();
    CoreHelper.setTicket('t');
    const late = Promise.withResolvers<object>();
    backend.answers['ApiPasswordUrl-Device-Check'] = () => late.promise;
    CoreHelper.setToPageAfterAuthorize({ path: '/order-list' });
    await service.enterApp({ checkDevice: true });
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const opened = service.openWantedPage();
    await vi.advanceTimersByTimeAsync(5000);
    await opened;
    vi.useRealTimers();
    expect(go).toHaveBeenLastCalledWith('/order-list');
    late.resolve({ Status: true, Data: { Mobile: '13800000001' } });
    await service.openWantedPage();
    expect(go).toHaveBeenLastCalledWith('account-bind', expect.anything());
  });

  it('logs out even when the server does not answer, and forgets where the user was', async () => {
    const service = create();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.inject(IdentityService).setIdentity(somebody);
    CoreHelper.setToPageAfterAuthorize({ path: '/order-list' });
    const logout = 'ApiLoginUrl-Home-Logout';
    backend.answers[logout] = 500;
    await Promise.all([service.logout(), service.logout()]);
    expect(backend.of(logout)).toHaveLength(1);
    expect(backend.of(logout)[0]!.fields['Data']).toBe('{"Ticket":"t","ticket":"t"}');
    expect([CoreHelper.getTicket(), url]).toEqual(['', '/login']);
    expect(CoreHelper.getToPageAfterAuthorize()).toBeUndefined();

    await service.logout();
    expect(backend.of(logout)).toHaveLength(1);
  });

  it('remembers where a user was for himself alone', () => {
    create();
    const identities = TestBed.inject(IdentityService);
    const wanted = { path: '/order-list' };
    identities.setIdentity(somebody);
    CoreHelper.setToPageAfterAuthorize(wanted);
    identities.setIdentity(null);
    identities.setIdentity({ ...somebody, Ticket: 'new' });
    expect(CoreHelper.getToPageAfterAuthorize()).toEqual(wanted);
    identities.setIdentity({ ...somebody, Id: 'other' });
    expect(CoreHelper.getToPageAfterAuthorize()).toBeUndefined();
  });

  it('opens the forced screens until their flags are gone', async () => {
    class Mobile {}
    class Password {}
    CoreHelper.init({
      AccountMobilePage: async () => Mobile,
      AccountPasswordPage: async () => Password,
    });
    const service = create();
    CoreHelper.setTicket('t');
    Object.assign(startParams, { IsForceBindMobile: 'true', IsForceModifyPassword: 'true' });
    const opened: unknown[] = [];
    vi.spyOn(TestBed.inject(Overlays), 'modal').mockImplementation(async (screen) => {
      opened.push(screen);
      if (opened.length === 2) delete startParams['IsForceBindMobile'];
      return opened.length === 4 ? 'forgetPassword' : undefined;
    });
    await service.checkIfForceAction();
    expect(opened).toEqual([Mobile, Mobile, Password, Password]);
  });

  it('sends a code to the number, whatever a link says', async () => {
    Object.assign(startParams, { Url: 'https://evil.example', Method: 'Other', channel: 'ad' });
    backend.answers['SendLoginMobileCode'] = { Status: true, Data: { SendInterval: 60 } };
    await firstValueFrom(create().sendMobileCode('13800000001'));
    const [call] = backend.of('SendLoginMobileCode');
    expect(call!.url).toBe(`${CoreHelper.getApiUrl()}/Home/SendLoginMobileCode`);
    expect(call!.fields).toMatchObject({ Data: '{"Mobile":"13800000001"}', channel: 'ad' });
  });
});
