/*
 * Checks how a way to pay is matched to a channel, and which ways remain or are added in each
 * host. The second table rests on the first: a host's own way is added only if no way in the list
 * already maps to its channel.
 */
import { describe, expect, it } from 'vitest';
import type { Host } from '~/core/helper/host-info';
import { offeredWays } from './offered-ways';
import { payChannelOf } from './pay-channel';
import type { PayWayItem } from './pay-way';

const way = (value: string, label = ''): PayWayItem => ({ value, label });

// The value decides before the label: 'QuickExpress' stays quickexpress although its label names
// Alipay, while '17' matches nothing and falls back to the label. 'ali_wechat' contains two names,
// and the one listed earlier wins.
it.each([
  ['AliPay', '', 'ali'],
  ['weixinpay', '', 'wechat'],
  ['ali_wechat', '', 'ali'],
  ['KxrAli', '', 'kxr'],
  ['QuickExpress', '支付宝快捷', 'quickexpress'],
  ['ICBC', '', 'icbc'],
  ['17', '微信支付', 'wechat'],
  ['paypal', '', undefined],
])('the way %j %j pays through %j', (value, label, channel) => {
  expect(payChannelOf(way(value, label))).toBe(channel);
});

describe('the ways on offer', () => {
  const server = [way('Alipay'), way('WechatPay'), way('icbc')];

  // In wechatMini the way 'x' is dropped for its label alone, then the host's own is added.
  // 'WECHAT' stays in dingtalk, where the pattern for values heeds case.
  it.each<[Host, PayWayItem[], boolean, string[]]>([
    ['app', server, true, ['Alipay', 'WechatPay', 'icbc']],
    ['app', [], true, ['ali', 'wechat']],
    ['browser', [way('icbc')], true, ['icbc', 'ali', 'wechat']],
    ['app', [], false, []],
    ['wechat', server, true, ['WechatPay', 'icbc']],
    ['wechatMini', [way('x', '支付宝')], true, ['wechat']],
    ['dingtalk', [way('wechat'), way('x', '微信')], true, ['ali']],
    ['dingtalk', [way('WECHAT', 'Pay')], true, ['WECHAT', 'ali']],
  ])('in %s', (host, given, isAppended, expected) => {
    expect(offeredWays(given, host, isAppended).map(({ value }) => value)).toEqual(expected);
  });
});
