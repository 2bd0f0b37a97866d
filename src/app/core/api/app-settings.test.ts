import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { StorageService } from '~/core/storage/storage.service';
import { AppSettings } from './app-settings';
import { FakeBackend } from './fake-backend';
import { NetworkService } from './network.service';

describe('AppSettings', () => {
  const base64 = (value: unknown) =>
    btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(value))));

  const start = (backend: FakeBackend, stored?: object) => {
    const storage = { get: async () => stored, set: vi.fn(async () => undefined) };
    const network = { promptNetworkTip: vi.fn(async () => true) };
    TestBed.configureTestingModule({
      providers: [
        backend.provide(),
        { provide: StorageService, useValue: storage },
        { provide: NetworkService, useValue: network },
      ],
    });
    return { settings: TestBed.inject(AppSettings), storage, network };
  };

  beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => undefined));

  afterEach(() => {
    vi.restoreAllMocks();
    CoreHelper.setStorage('language', null);
    CoreHelper.setStyle('');
  });

  it('reads the record out of its Base64 text, once for all who ask', async () => {
    const backend = new FakeBackend();
    const Data = base64({ Urls: { A: '/a' }, AppName: '商旅', RegisterType: 'Mobile, QRCode' });
    backend.answers['Setting'] = { Status: true, Data };
    const { settings, storage } = start(backend);
    CoreHelper.setStorage('language', 'en');
    const [first, second] = await Promise.all([settings.getAppConfig(), settings.getAppConfig()]);
    expect(first).toBe(second);
    expect(first!.mobileRegisterType).toMatchObject({ isMobile: true, isQrCode: false });
    expect(document.title).toBe('商旅');
    expect(CoreHelper.getStyle()).toBe('en'); // chosen by the user; the server names none
    expect(backend.calls).toHaveLength(1);
    expect(storage.set).toHaveBeenCalledOnce();
  });

  it('keeps the English of the address when the server names no style, until Chinese is chosen', async () => {
    const started = CoreHelper.getQueryParamers();
    Object.assign(started, { style: 'en', language: 'en' });
    const { settings } = start(new FakeBackend());
    await settings.getAppConfig();
    expect(CoreHelper.getStyle()).toBe('en');
    started['language'] = '';
    await settings.getAppConfig(true);
    expect(CoreHelper.getStyle()).toBe('');
    delete started['style'];
  });

  it('lives on the last settings while the server is away, and asks it again', async () => {
    const backend = new FakeBackend();
    const fresh = backend.answers['Setting']!;
    backend.answers['Setting'] = 502;
    const { settings, network } = start(backend, { Urls: { A: '/old' }, Token: 'old' });
    expect((await settings.getAppConfig(true))!.Token).toBe('old');
    expect(network.promptNetworkTip).toHaveBeenCalledOnce();
    backend.answers['Setting'] = fresh;
    expect((await settings.getAppConfig(true))!.Token).toBe('key');
  });

  it('gives nothing, and keeps no failure, without settings of an earlier run', async () => {
    const backend = new FakeBackend();
    const fresh = backend.answers['Setting']!;
    backend.answers['Setting'] = 502;
    const { settings } = start(backend);
    expect(await settings.getAppConfig()).toBeUndefined();
    backend.answers['Setting'] = fresh;
    expect((await settings.getAppConfig())!.Token).toBe('key');
  });
});
