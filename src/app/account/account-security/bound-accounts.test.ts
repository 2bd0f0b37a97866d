/*
 * Checks which bindings each look offers in a host, in the order `boundAccounts` lists them.
 */
import type { Host } from '~/core/helper/host-info';
import { boundAccounts, type SecurityLook } from './bound-accounts';

it.each<[Host, SecurityLook, string]>([
  ['browser', 'base', ''],
  ['app', 'base', 'Wechat'],
  ['app', 'qlv', 'Wechat DingTalk'],
  ['app', 'en', 'Wechat DingTalk'],
  ['wechat', 'base', ''],
  ['wechat', 'en', 'Wechat'],
  ['wechatMini', 'qlv', 'Wechat'],
  ['dingtalk', 'base', 'DingTalk'],
  ['wechatWork', 'qlv', 'WechatWork'],
  ['wechatWork', 'en', ''],
  ['lark', 'base', 'Lark'],
])('in %s the look "%s" offers: %s', (host, look, offered) => {
  // The switch of the host 'wechat' is missing here: 'base' gets nothing there, while 'en' ignores
  // the settings.
  const settings = { HasWechatAppBind: true, HasWechatMiniBind: true };
  expect([...boundAccounts(host, look, settings)].join(' ')).toBe(offered);
});
