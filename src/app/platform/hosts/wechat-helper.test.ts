import type { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { startParams } from '~/core/start/start-params';
import { WechatHelper } from './wechat-helper';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('knows the user’s open ids after a reload, too', () => {
  Object.assign(startParams, { wechatopenid: 'web', wechatminiopenid: 'mini' });
  WechatHelper.keepOpenIds();
  delete startParams['wechatopenid'];
  delete startParams['wechatminiopenid'];
  expect([WechatHelper.getOpenId(), WechatHelper.getMiniOpenId()]).toEqual(['web', 'mini']);
  sessionStorage.clear();
});

it('has the page signed anew only after WeChat has refused the signature', async () => {
  WechatHelper['signature'].forget(); // another test may have left one
  await expect(WechatHelper.ready()).rejects.toBe('JSSDK加载失败');

  const sdk = { config: vi.fn(), ready: vi.fn(), error: vi.fn() };
  vi.stubGlobal('wx', sdk);
  const signature = { appid: 'wx1', timestamp: 7, noncestr: 'n', signature: 's' };
  const post = vi.spyOn(CoreHelper, 'postData').mockRejectedValueOnce('offline');
  await expect(WechatHelper.ready()).rejects.toBe('接口获取 jssdkInfo 失败');

  post.mockResolvedValue({ Status: true, Data: signature });
  const accept = (yes: boolean) => {
    sdk.ready.mockImplementation((done) => yes && done());
    sdk.error.mockImplementation((done) => yes || done());
    return WechatHelper.ready();
  };
  location.hash = '#/tmc-home';
  expect([await accept(true), await accept(false), await accept(true)]).toEqual([
    true,
    false,
    true,
  ]);
  expect(post).toHaveBeenCalledTimes(3);
  expect(sdk.config.mock.lastCall![0]).toMatchObject({ appId: 'wx1', nonceStr: 'n', timestamp: 7 });
  const { Data } = post.mock.lastCall![1] as { Data: { Url: string } };
  expect(atob(Data.Url)).toBe(location.href.split('#')[0]);
});

describe('what a page of the mini program leaves', () => {
  const api = { getAppConfigToken: async () => 'token', getSign: () => 'sign' };
  const check = (key: string, callback: (result?: string) => void) =>
    WechatHelper.checkStep(key, api as unknown as ApiService, callback);

  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));

  it('is asked for by each screen on its own, whatever fails on the way', async () => {
    let polls = 0;
    vi.spyOn(CoreHelper, 'postData').mockImplementation(async (address) => {
      if (address.includes('key=mobile')) return { Status: true, Data: '{"m":1}' };
      if (++polls === 2) throw new Error('offline');
      return { Status: true, Data: polls === 5 ? '{"p":1}' : '' };
    });
    const [profile, mobile, stopped] = [vi.fn(), vi.fn(), vi.fn()];
    check('profile', profile);
    check('mobile', mobile);
    check('mobile', stopped)();
    await vi.advanceTimersByTimeAsync(6999);
    expect(profile).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(profile.mock.calls).toEqual([['{"p":1}']]);
    expect(mobile.mock.calls).toEqual([['{"m":1}']]);
    expect(stopped).not.toHaveBeenCalled();
  });

  it('is given up after 31 polls', async () => {
    const post = vi.spyOn(CoreHelper, 'postData').mockResolvedValue({ Status: false });
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const callback = vi.fn();
    check('key', callback);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(post).toHaveBeenCalledTimes(31);
    expect(alert.mock.calls).toEqual([['操作超时,请重新操作']]);
    expect(callback.mock.calls).toEqual([[]]);
  });
});
