/*
 * Follows links through `jump` and its neighbours and checks where they end: a route, a mini
 * program, the phone's browser, a modal or a request. Nothing real is opened: navigation, plugins,
 * modals and `fetch` are replaced by mocks, and the tests read the calls these receive. Each test
 * picks its host by writing into the shared `hostInfo`. Because that object, the bridge and the
 * start parameters outlive a test, `afterEach` puts them back.
 */
import { Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AppNavController } from '~/core/app-nav-controller';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import type { PhonePlugins } from '~/platform/bridge/phone-bridge';
import { givenPage } from '~/core/api/system-hosts';
import { initlizeQueryParamers } from '~/core/start/start-params';
import { registerScreens } from './screen-classes';
import { openInAppBrowser, openUrlPage } from './web-pages';
import { setTicket } from './ticket';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { getJumpAppPath, jump } from './jump';

const go = vi.fn(async () => true);
/** Whether a screen lies behind the shown one. */
let isBehind: boolean;
const showWebPage = vi.fn(async () => undefined);
/**
 * A copy, because the tests write into `hostInfo` itself; the bridge is swapped as a whole, so its
 * reference is enough.
 */
const host = { ...hostInfo };
const bridge = PluginHelper.bridge;

beforeEach(() => {
  handles.navController = { navigateForward: go } as unknown as NavController;
  // Reads `isBehind` at the time of the call, so a test can still change it after this setup.
  const useValue = { canGoBack: () => isBehind };
  handles.Injector = Injector.create({ providers: [{ provide: AppNavController, useValue }] });
  isBehind = true;
  handles.platform = { ready: async () => 'dom' } as unknown as typeof handles.platform;
  const MyBrowser = { showWebPage, addListener: async () => ({ remove: async () => undefined }) };
  const plugins = { MyBrowser } as unknown as PhonePlugins;
  PluginHelper.bridge = { ...bridge, plugins };
});
afterEach(() => {
  // Forgets the calls but keeps what the mocks do, so that `go` still resolves to true in the next
  // test.
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  localStorage.clear();
  initlizeQueryParamers('');
  PluginHelper.bridge = bridge;
  // The copy has a `system` key even where its value is undefined, so a system set by a test is
  // overwritten, too.
  Object.assign(hostInfo, host);
});

const json = (record: object) => `json://${JSON.stringify(record)}`;

describe('jump', () => {
  it('opens routes, in lower case, with texts of the options only', async () => {
    const options = { Name: 'A', browserOpts: {} };
    // Three spellings of one route. In the last, `replace` meets the capitals inside the value,
    // not the key, which leaves a lower-case scheme with spaces around the address and before SHA.
    const links = [
      'path://Tmc-Flight-Search?FromCity=SHA',
      json({ path: 'tmc-flight-search?fromcity=SHA' }),
      json({ path: ' PATH://tmc-flight-search?FromCity= SHA ' }).replace('PATH', 'path'),
    ];
    for (const link of links) {
      expect(await jump(null, link, options), link).toBe(true);
      // The link's query comes out in lower case, name and value, while `Name: 'A'` from the
      // options keeps its capitals. `browserOpts` is an object, not a text, and stays out.
      expect(go).toHaveBeenLastCalledWith('tmc-flight-search', {
        queryParams: { Name: 'A', fromcity: 'sha' },
      });
    }
  });

  it('hands the login ticket to no other mini program', async () => {
    Object.assign(hostInfo, { host: 'wechatMini' });
    const navigateTo = vi.fn();
    vi.stubGlobal('wx', { miniProgram: { navigateTo } });
    const link = json({ wechatMiniAppId: 'wx1', wechatMiniPath: 'a', title: 'T' });
    await jump(null, link, { openTicket: 'secret', openOrderId: '7' });
    // The order id shows that options do travel along, so the absent ticket is left out by choice
    // and not for want of any options.
    const url = navigateTo.mock.lastCall?.[0].url;
    expect(url).toContain('appId=wx1');
    expect(url).toContain('openOrderId=7');
    expect(url).not.toContain('secret');
  });

  it('opens nothing for what is no link', async () => {
    for (const link of ['', 'tmc-home', 'javascript:alert(1)', 'json://{', 'JSON://{"path":"a"}']) {
      expect(await jump(null, link), link).toBe(false);
    }
    expect(await jump(null, json({ url: 'javascript:alert(1)' }))).toBe(false);
    expect(go).not.toHaveBeenCalled();
  });

  it('opens a marked page in the app’s browser', async () => {
    Object.assign(hostInfo, { host: 'app', system: 'android' });
    // The `browserOpts=z` in the address must not displace the object of the same name in the
    // options: the title T still has to reach the plugin.
    const url = 'https://a.b/c?isOpenInAppBrowser=true&x=1&browserOpts=z';
    expect(await jump(null, url, { browserOpts: { header_bar_title: 'T' } })).toBe(true);
    await vi.waitFor(() => expect(showWebPage).toHaveBeenCalled());
    expect(showWebPage).toHaveBeenCalledWith({
      url: `${url}&opentype=native`,
      features: { progressBarColor: '#08c261ff', target: '_self', header_bar_title: 'T' },
    });
  });

  it('opens a stranger’s page outside the app, whatever its address claims', async () => {
    Object.assign(hostInfo, { host: 'app', system: 'android' });
    const create = vi.fn(async () => ({ present: async () => {}, onDidDismiss: async () => {} }));
    handles.modalController = { create } as unknown as typeof handles.modalController;
    // An empty class will do as the screen, since the mocked `create` never draws it.
    registerScreens({ OpenUrlComponent: async () => class {} });
    const url = 'https://stranger.test/?isOpenInAppBrowser=&isBlank=';
    await jump(null, json({ url, isOpenInAppBrowser: false }));
    await openUrlPage(url);
    // One call each from `jump` and `openUrlPage`: neither the flags in the address nor the one in
    // the record brings up the modal.
    expect([showWebPage.mock.calls.length, create.mock.calls.length]).toEqual([2, 0]);
    // Passing the address through `givenPage` is what makes the difference: the browser's count
    // stays at 2 and the modal's rises to 1.
    await jump(null, givenPage('https://partner.test/'));
    expect([showWebPage.mock.calls.length, create.mock.calls.length]).toEqual([2, 1]);
    await openUrlPage(givenPage('https://bank.test/'));
    expect(create).toHaveBeenLastCalledWith(expect.objectContaining({ backdropDismiss: false }));
  });

  it('keeps the query of a page in the iOS browser, and tells when that is closed', async () => {
    Object.assign(hostInfo, { host: 'app', system: 'ios' });
    const listeners: (() => void)[] = [];
    const remove = vi.fn(async () => undefined);
    const Browser = {
      open: vi.fn(async () => undefined),
      addListener: async (_event: string, listener: () => void) => {
        listeners.push(listener);
        return { remove };
      },
    };
    PluginHelper.bridge = { ...bridge, plugins: { Browser } as unknown as PhonePlugins };
    const onBrowserClose = vi.fn();
    // Mixes an escaped plus with a raw character: `%2B` must stay as it is, neither decoded nor
    // turned into `%252B`, while 中 becomes `%E4%B8%AD`.
    const url = 'https://a.b/pay?a=1&b=%2B中';
    expect(await openInAppBrowser(url, { header_bar_title: '支付', onBrowserClose })).toBe(true);
    expect(Browser.open).toHaveBeenCalledWith({
      url: 'https://a.b/pay?a=1&b=%2B%E4%B8%AD&opentype=native',
      windowName: '支付',
    });
    // Plays the browser's closing: the callback runs once, and the listener is removed so that it
    // can't fire for a later page.
    listeners[0]!();
    expect([onBrowserClose.mock.calls.length, remove.mock.calls.length]).toEqual([1, 1]);
  });

  it('shows a page on its own screen when no frame is at hand', async () => {
    hostInfo.host = 'browser';
    // Without a registered screen there is nothing to put into a modal, so the route `open-url`
    // takes over.
    registerScreens({ OpenUrlComponent: undefined });
    await jump(null, 'https://a.b/c?title=%E4%B8%AD');
    // The title is decoded for the header, but the address is handed on with its escapes intact.
    expect(go).toHaveBeenCalledWith('open-url', {
      queryParams: { title: '中', isHideTitle: 'true', url: 'https://a.b/c?title=%E4%B8%AD' },
    });
  });

  it('leaves a page its header where there is no other way back', async () => {
    const create = vi.fn(async () => ({ present: async () => {}, onDidDismiss: async () => {} }));
    handles.modalController = { create } as unknown as typeof handles.modalController;
    registerScreens({ OpenUrlComponent: async () => class {} });
    // Host, system, whether a screen lies behind, and whether the header is hidden. The iOS app
    // keeps the header even with a screen behind, and the Android app hides it even without one;
    // in a browser it is hidden just where a screen lies behind.
    const cases = [
      ['app', 'ios', true, false],
      ['app', 'android', false, true],
      ['browser', 'ios', true, true],
      ['browser', 'android', false, false],
    ] as const;
    for (const [host, system, isScreenBehind, isHideTitle] of cases) {
      Object.assign(hostInfo, { host, system });
      isBehind = isScreenBehind;
      await jump(null, 'https://h5.example.com/c');
      const componentProps = expect.objectContaining({ isHideTitle });
      expect(create).toHaveBeenLastCalledWith(expect.objectContaining({ componentProps }));
    }
  });

  it('asks first where the link says so, and gives ticket and codes to our own hosts alone', async () => {
    setTicket('mine');
    initlizeQueryParamers('https://x/?larkcode=L');
    const options = { openTicket: 'mine' };
    // Typed with its arguments so that the request bodies can be read from the recorded calls
    // below.
    const ask = vi.fn<(url: string, init: { body: string }) => Promise<Response>>(async () =>
      Response.json({ Status: true, Data: { key: 'K' } }),
    );
    vi.stubGlobal('fetch', ask);
    await jump(null, json({ path: 'a', checkUrl: 'https://h5.example.com/check' }), options);
    // The reply's `Data` becomes the query of the route, and the ticket from the options doesn't
    // show up in it.
    expect(go).toHaveBeenCalledWith('a', { queryParams: { key: 'K' } });
    await jump(null, json({ path: 'a', checkUrl: 'https://evil.test/check' }), options);
    await jump(null, json({ checkUrl: 'https://h5.example.com/check' }), options, true);
    // `%49` is an escaped I, and `%E4` alone is no complete UTF-8 character, so
    // `decodeURIComponent` would throw on this path. Such an address gets no ticket either, though
    // the host is our own.
    const login = 'https://h5.example.com/home/set%49dentity/%E4?key=1';
    await jump(null, json({ checkUrl: login }), options);
    // In the order of the jumps: our own host, the foreign one, then the call with `true` as its
    // last argument and the login address.
    const [own, strange, ...others] = ask.mock.calls.map(
      ([, { body }]) => new URLSearchParams(body),
    );
    expect(Object.fromEntries(own!)).toMatchObject({
      Ticket: 'mine',
      larkcode: 'L',
      Data: '{"openTicket":"mine"}',
    });
    // The full list of names, so that a ticket or code added under any name would fail here;
    // `Data` is checked apart, as it could carry the options' ticket inside.
    expect([...strange!.keys()]).toEqual([
      'Timestamp',
      'Language',
      'Domain',
      'Url',
      'Data',
      'x-requested-with',
    ]);
    expect(strange!.get('Data')).toBe('{}');
    expect(others.map((fields) => [...fields.keys()])).toEqual(
      others.map(() => [...strange!.keys()]),
    );
  });
});

it('a link tells its route without opening it', () => {
  const route = { path: 'a-b', queryParams: { x: '1' } };
  expect(getJumpAppPath(json({ path: 'A-B?x=1' }))).toEqual(route);
  expect(getJumpAppPath('Path://A-B?x=1')).toEqual(route);
  // A `path` in the query of a web address is no route, and a broken record gives undefined
  // instead of throwing.
  for (const link of ['https://a.b/?path=c', 'json://{']) {
    expect(getJumpAppPath(link), link).toBeUndefined();
  }
});
