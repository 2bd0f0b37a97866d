/*
 * Drives `WechatHelper` against a simulated SDK and a mocked backend, with fake timers in place of
 * real waiting. It covers three things: the open ids that outlive the start address, the signing
 * and judging of a page, and the polling for what a mini program page leaves. The helper's state
 * is static, so the signing tests have to reset it before each run.
 */
import type { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { startParams } from '~/core/start/start-params';
import { fakeWechat } from './fake-wechat';
import { WechatHelper } from './wechat-helper';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('knows the user’s open ids after a reload, too', () => {
  Object.assign(startParams, { wechatopenid: 'web', wechatminiopenid: 'mini' });
  WechatHelper.keepOpenIds();
  // Stands for the reload: the address no longer has the ids, so they can only come from the tab's
  // store.
  delete startParams['wechatopenid'];
  delete startParams['wechatminiopenid'];
  expect([WechatHelper.getOpenId(), WechatHelper.getMiniOpenId()]).toEqual(['web', 'mini']);
  sessionStorage.clear();
});

describe('a page that WeChat has to accept', () => {
  const { host, system } = hostInfo;
  // Signatures are numbered from "1" in the order they are issued, so a test can name beforehand
  // the ones to be refused.
  const refused = new Set<string>();
  /** One signature after the other. */
  const post = () =>
    vi.spyOn(CoreHelper, 'postData').mockImplementation(async () => ({
      Status: true,
      Data: { appid: 'wx1', timestamp: 7, noncestr: 'n', signature: `${++signed}` },
    }));
  let signed = 0;
  let wechat: ReturnType<typeof fakeWechat>;
  // Two seconds cover the longest case. The fake judges after 100 ms, but once it has judged
  // before, its `ready` fires at once and the helper waits 1000 ms for an objection.
  const ready = async () => {
    const answer = WechatHelper.ready();
    await vi.advanceTimersByTimeAsync(2000);
    return [await answer, WechatHelper.isReadyFinishSource.value];
  };

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    // Another test may have left both.
    WechatHelper['signature'].forget();
    WechatHelper.isReadyFinishSource.next(false);
    signed = 0;
    refused.clear();
    wechat = fakeWechat((signature) => !refused.has(signature));
    vi.stubGlobal('wx', wechat);
  });
  afterEach(() => {
    Object.assign(hostInfo, { host, system });
    history.replaceState(null, '', address);
  });
  // Read while the tests are being collected, before any of them replaces the address.
  const address = location.href;

  it('is signed anew only when it was refused, and cannot scan until another signature is accepted', async () => {
    vi.stubGlobal('wx', undefined);
    // Without the SDK, `configure` throws before it asks for a signature.
    await expect(WechatHelper.ready()).rejects.toBe('JSSDK加载失败');
    vi.stubGlobal('wx', wechat);
    // Replaces a single answer, so the failed request does not raise `signed`.
    post().mockRejectedValueOnce('offline');
    await expect(WechatHelper.ready()).rejects.toBe('接口获取 jssdkInfo 失败');
    refused.add('1').add('2');
    expect(await ready()).toEqual([false, false]);
    // From this round on `ready` fires immediately, so the refusal at 100 ms has to come before
    // the acceptance due at 1000 ms.
    expect(await ready()).toEqual([false, false]);
    expect(await ready()).toEqual([true, true]);
    expect(await ready()).toEqual([true, true]);
    // Signatures 1 and 2 were refused and 3 was accepted; the last call found the interface
    // configured and asked for none.
    expect(signed).toBe(3);
  });

  it.each([
    ['android', 'wechat', 'shown'],
    ['ios', 'wechat', 'launch'],
    ['android', 'wechatMini', 'launch'],
  ] as const)('on %s in %s is known by the %s address', async (on, within, expected) => {
    Object.assign(hostInfo, { system: on, host: within });
    WechatHelper.LaunchUrl = 'https://m.example.com/launch';
    const posted = post();
    // The part behind "#" must not be signed, so the address sent has to end in "shown", not in
    // "tmc-home".
    history.replaceState(null, '', '?shown#/tmc-home');
    await ready();
    const { Data } = posted.mock.lastCall![1] as { Data: { Url: string } };
    expect(atob(Data.Url)).toMatch(new RegExp(`${expected}$`));
  });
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
    // Stopped before its first poll, although the same key has an answer waiting for the other
    // screen.
    check('mobile', stopped)();
    // Polls run at 3, 4, 5, 6 and 7 seconds. The second fails and counts as no answer; the fifth,
    // at 7000 ms, brings the result.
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
    // The 31st poll comes at 3000 + 30 × 1000 = 33,000 ms; the rest of the minute shows that no
    // further one follows.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(post).toHaveBeenCalledTimes(31);
    expect(alert.mock.calls).toEqual([['操作超时,请重新操作']]);
    // One call without arguments, which is how a caller tells a timeout from a result.
    expect(callback.mock.calls).toEqual([[]]);
  });
});
