import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { IdentityService } from '~/core/identity/identity.service';
import { LogService } from '~/core/log/log.service';
import { Overlays } from '~/core/overlays';
import { ApiService } from './api.service';
import { FakeBackend } from './fake-backend';
import { getSign } from './form-body';
import { NetworkService } from './network.service';
import { RequestEntity } from './request-entity';

const timers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] as const;

describe('ApiService', () => {
  let backend: FakeBackend;
  const modal = vi.fn(() => new Promise<undefined>(() => undefined));
  const go = vi.fn(async () => true);
  const alert = vi.fn(async () => null);

  beforeEach(() => {
    backend = new FakeBackend();
    const providers = [backend.provide(), { provide: Overlays, useValue: { modal } }];
    TestBed.configureTestingModule({ providers });
    vi.spyOn(CoreHelper, 'go').mockImplementation(go);
    vi.spyOn(CoreHelper, 'alert').mockImplementation(alert);
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/order-list?tab=2');
    CoreHelper.preventAutoLogin = false;
    CoreHelper.setTicket('old');
    vi.clearAllMocks();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    hostInfo.host = 'browser';
    CoreHelper.setTicket('');
  });

  const request = (fields: Partial<RequestEntity>) => Object.assign(new RequestEntity(), fields);

  it('signs a copy of the record and posts it where its group lives, else to the proxy', async () => {
    backend.answers['Shop-Cart-Add'] = { Status: true, Data: 3 };
    backend.answers['Other-Cart-Add'] = { Status: false, Message: '已下架' };
    const api = TestBed.inject(ApiService);
    const Data = { Name: '机票 & 酒店', Note: undefined };
    const add = request({ Method: 'Shop-Cart-Add', Data, IsShowLoading: true });
    expect(await api.getPromiseData(add)).toBe(3);
    expect(add.Data).toBe(Data);
    const { url, fields } = backend.of('Shop-Cart-Add')[0]!;
    expect(url).toBe('/shop/Cart/Add');
    expect(fields).toMatchObject({ Data: '{"Name":"机票 & 酒店"}', Ticket: 'old', Token: 'key' });
    expect(fields['Sign']).toBe(getSign({ ...add, Token: 'key' }));
    expect(Object.keys(fields)).not.toContain('Url');
    expect(Object.keys(fields)).not.toContain('IsShowLoading');

    const refused = api.getPromiseData(request({ Method: 'Other-Cart-Add' }));
    await expect(refused).rejects.toBe('已下架');
    expect(backend.of('Other-Cart-Add')[0]!.url).toMatch(/\/Home\/Proxy$/);
  });

  it('evens out fields that servers send in several forms', async () => {
    const odd = { CanBook: 'false', IsPaid: 'True', Ids: [7, null], Givenname: 'True' };
    const Data = {
      Name: null,
      Prices: [0, null, { Tax: null, PolicyId: 12 }],
      ParentId: 0,
      ...odd,
    };
    backend.answers['Shop-Cart-Add'] = { Status: true, Data };
    const reply = TestBed.inject(ApiService).getPromise(request({ Method: 'Shop-Cart-Add' }));
    const even = { CanBook: false, IsPaid: true, Ids: ['7', null], Givenname: 'True' };
    const given = { Prices: [0, null, { PolicyId: '12' }], ParentId: 0, ...even };
    expect(JSON.stringify(await reply)).toBe(JSON.stringify({ Status: true, Data: given }));
  });

  it('renews an expired login once for all calls and sends them again with the new ticket', async () => {
    hostInfo.host = 'app';
    const identity = TestBed.inject(IdentityService);
    const user = { Id: 7, Ticket: 'old' }; // a server may number its ids
    backend.answers['ApiHomeUrl-Identity-Get'] = { Status: true, Data: user };
    await identity.checkTicketAsync('old');
    const userChange = vi.fn();
    identity.getUserChange().subscribe(userChange);
    let valid = 'new';
    backend.answers['Shop-Cart-Add'] = ({ fields }) =>
      fields['Ticket'] === valid
        ? { Status: true, Data: 'ok' }
        : { Status: false, Code: 'NoLogin' };
    backend.answers['ApiLoginUrl-Home-DeviceLogin'] = () => ({
      Status: true,
      Data: { Id: 7, Ticket: valid, Token: 'next' },
    });
    const api = TestBed.inject(ApiService);
    const add = () => api.getPromiseData(request({ Method: 'Shop-Cart-Add' }));
    expect(await Promise.all([add(), add()])).toEqual(['ok', 'ok']);
    expect(backend.of('ApiLoginUrl-Home-DeviceLogin')).toHaveLength(1);
    expect([CoreHelper.getTicket(), CoreHelper.getStorage('loginToken')]).toEqual(['new', 'next']);
    expect(userChange).not.toHaveBeenCalled();

    valid = 'newer'; // a later expiry is renewed as well
    const late = Promise.withResolvers<void>();
    backend.answers['Shop-Cart-Get'] = async ({ fields }) => {
      if (fields['Ticket'] === valid) return { Status: true, Data: 'late' };
      await late.promise;
      return { Status: false, Code: 'NoLogin' };
    };
    const slow = api.getPromiseData(request({ Method: 'Shop-Cart-Get' }));
    expect(await add()).toBe('ok');
    late.resolve(); // refused for a ticket that has been renewed meanwhile
    expect(await slow).toBe('late');
    expect(backend.of('ApiLoginUrl-Home-DeviceLogin')).toHaveLength(2);
    expect(go).not.toHaveBeenCalled();
  });

  it('sends the user to log in when the login cannot be renewed', async () => {
    backend.answers['Shop-Cart-Add'] = { Status: false, Code: 'NOLOGIN', Message: '请登录' };
    const api = TestBed.inject(ApiService);
    const add = (flags = {}) => api.getPromise(request({ Method: 'Shop-Cart-Add', ...flags }));
    await add({ IsRedirctLogin: false });
    expect(go).not.toHaveBeenCalled();
    const byStatus = async (status: number) => {
      backend.answers['Shop-Cart-Add'] = status;
      return add({ IsRedirctLogin: false });
    };
    expect(await byStatus(401)).toMatchObject({ Status: false, Code: 'NOLOGIN' });
    expect(await byStatus(429)).toMatchObject({ Status: false }); // nothing was done
    backend.answers['Shop-Cart-Add'] = { Status: false, Code: 'NOLOGIN', Message: '请登录' };
    await add({ IsShowMessage: true });
    expect(go).toHaveBeenCalledOnce();
    expect(alert).toHaveBeenCalledExactlyOnceWith('请登录');
    expect(CoreHelper.getToPageAfterAuthorize()?.path).toBe('/order-list?tab=2');
    expect(backend.of('ApiLoginUrl-Home-DeviceLogin')).toHaveLength(0);

    hostInfo.host = 'app';
    backend.answers['ApiLoginUrl-Home-DeviceLogin'] = { Status: true }; // brings nobody
    expect((await add()).Status).toBe(false);
    expect(CoreHelper.preventAutoLogin).toBe(true);

    // The phone is bound to somebody else than the user whom a link has logged in.
    CoreHelper.preventAutoLogin = false;
    TestBed.inject(IdentityService).setIdentity({ Id: '7', Ticket: 'old' });
    const Data = { Id: '8', Ticket: 'other' };
    backend.answers['ApiLoginUrl-Home-DeviceLogin'] = { Status: true, Data };
    const sent = backend.of('Shop-Cart-Add').length;
    expect((await add()).Status).toBe(false);
    expect(backend.of('Shop-Cart-Add')).toHaveLength(sent + 1);
    expect(CoreHelper.getTicket()).toBe('old');
  });

  it('rejects with the text for the user', async () => {
    vi.useFakeTimers({ toFake: [...timers] });
    const network = TestBed.inject(NetworkService);
    const help = vi.spyOn(network, 'promptNetworkTip').mockResolvedValue(true);
    const api = TestBed.inject(ApiService);
    await api.getAppConfig();
    const failure = (fields: Partial<RequestEntity>) =>
      api.getPromiseData(request({ Method: 'Shop-Cart-Add', ...fields })).catch((text) => text);

    backend.answers['Shop-Cart-Add'] = 500;
    expect(await failure({})).toBe('接口调用异常');
    expect(help).not.toHaveBeenCalled();
    backend.answers['Shop-Cart-Add'] = 0; // no server in reach
    expect(await failure({})).toBe(''); // the help for the network says it
    help.mockResolvedValue(false);
    expect(await failure({})).toBe('接口调用异常');
    network.isNetworkOnline = false;
    expect(await failure({})).toBe('网络中断，请检查网络');
    network.isNetworkOnline = true;

    backend.answers['Shop-Cart-Add'] = 'never';
    for (const [Timeout, limit] of [
      [undefined, 30_000],
      [60, 60_000],
      [5000, 5000],
    ]) {
      const ended = vi.fn();
      const text = failure({ Timeout });
      void text.then(ended);
      await vi.advanceTimersByTimeAsync(limit! - 1);
      expect(ended).not.toHaveBeenCalled();
      await vi.advanceTimersByTimeAsync(1);
      expect(await text).toBe('请求超时');
    }
  });

  it('logs slow replies, and tells of a missing right once at a time', async () => {
    vi.useFakeTimers({ toFake: [...timers] });
    const log = vi.spyOn(TestBed.inject(LogService), 'addException');
    const api = TestBed.inject(ApiService);
    await api.getAppConfig();
    for (const seconds of [15, 25]) {
      backend.answers['Shop-Cart-Add'] = () =>
        new Promise((resolve) => setTimeout(resolve, seconds * 1000, { Code: 'NoAuthorize' }));
      const reply = api.getPromise(request({ Method: 'Shop-Cart-Add' }));
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      await reply;
    }
    expect(log).toHaveBeenCalledOnce();
    expect(log.mock.calls[0]![0].Message).toMatch(
      /^方法：Shop-Cart-Add,url=\/shop\/Cart\/Add耗时：/,
    );
    await vi.waitFor(() => expect(modal).toHaveBeenCalledOnce(), 10_000); // its file is loaded first
  });
});
