/*
 * Checks how a phone's maker decides its push service, and how a login leads to one binding per
 * account. The first tests call the maker entries directly; the last goes through
 * `PushHelper.initPush` with a simulated phone and a fake backend. `PushHelper` keeps its
 * registration in a static field, so an earlier test that called `initPush` would leave its
 * phone's token to this one.
 */
import { TestBed } from '@angular/core/testing';
import type { ApiService } from '~/core/api/api.service';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { PushHelper } from './push-helper';
import { makersOf } from './push-makers';

// "Mi 14" fits through `mi\s`, which wants a space after "Mi"; "Micromax" has a "c" there and so
// fits no maker.
it.each([
  ['Redmi', 'xiaomi', '小米'],
  ['Mi 14', 'xiaomi', '小米'],
  ['HONOR', 'huawei', '华为'],
  ['OPPO', 'oppo', 'oppo'],
  ['vivo', 'vivo', 'vivo'],
  ['Micromax', undefined, undefined],
])('%s has the push service %s', (phone, platformType, platformName) => {
  expect([makersOf(phone)[0]?.platformType, makersOf(phone)[0]?.platformName]).toEqual([
    platformType,
    platformName,
  ]);
});

// Neither call is awaited by its maker's `register`, which only logs the failure. OPPO and Huawei
// do await `subscribe`, so a failure there would cost them the token.
it.each([
  ['Redmi', 'subscribe'],
  ['vivo', 'startVivo'],
])('%s keeps its token when %s fails', async (name, method) => {
  playPhone('android', { outcomes: { [`MakerPush.${method}`]: { error: 'busy' } } });
  const [maker] = makersOf(name);
  expect(await maker!.register(PluginHelper.MakerPush, CoreHelper.CONFIG)).toBe('push-token');
});

it('binds the phone to whoever logs in, once', async () => {
  const phone = playPhone('android', { manufacturer: 'HUAWEI', pushToken: 't1' });
  const user = { Id: 'A', Ticket: 'x' };
  const method = 'ApiPasswordUrl-Push-Bind';
  let isRefused = true;
  const api = new FakeApi({
    [method]: () => {
      if (isRefused) throw '系统繁忙';
      return null;
    },
  });
  const identity = { getIdentityAsync: async () => user };
  TestBed.configureTestingModule({
    providers: [{ provide: IdentityService, useValue: identity }],
  });
  TestBed.inject(IdentityService);
  const logIn = () => PushHelper.initPush(api as unknown as ApiService);

  // The refused binding stores neither token nor account, so the next login sends it again.
  await expect(logIn()).rejects.toBe('系统繁忙');
  isRefused = false;
  await logIn();
  await logIn();
  // The refused request and the repeated one; the third login finds token and account in storage
  // and sends nothing.
  expect(api.sent(method)).toHaveLength(2);
  // The identity stub hands out this same object, so changing its id is enough to log in someone
  // else.
  user.Id = 'B';
  await logIn();
  expect(api.sent(method)).toHaveLength(3);
  expect(api.sent(method)[2]).toEqual({
    DeviceToken: 't1',
    AppId: phone.state.packageId,
    PlatformType: 'huawei',
    PlatformName: '华为',
  });
  // Four logins share one registration. `method` is here the name of the plugin call and hides the
  // constant above.
  expect(phone.calls.filter(({ method }) => method === 'registerHuawei')).toHaveLength(1);
});
