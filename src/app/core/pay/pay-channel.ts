import type { PayWayItem } from './pay-way';

/** How the server numbers the channels. */
export enum PayChannelType {
  Balance = 1,
  Ali = 2,
  Wechat = 3,
  Quick = 4,
  Paypal = 5,
  QuickExpress = 6,
  Icbc = 7,
  IcbcTransfer = 8,
  KxrPay = 9,
}

/** The channels that the app can run. */
export type PayChannel = 'kxr' | 'ali' | 'wechat' | 'quickexpress' | 'icbc';

const byValue: readonly [string, PayChannel][] = [
  ['kxr', 'kxr'],
  ['ali', 'ali'],
  ['wechat', 'wechat'],
  ['weixin', 'wechat'],
  ['quickexpress', 'quickexpress'],
  ['icbc', 'icbc'],
];

const byLabel: readonly [string, PayChannel][] = [
  ['Mendo', 'kxr'],
  ['支付宝', 'ali'],
  ['微信', 'wechat'],
];

/** The one channel of a way, however the server spells it; nothing for one that the app cannot run. */
export function payChannelOf({ value, label }: PayWayItem): PayChannel | undefined {
  const key = value?.toLowerCase() ?? '';
  const named = byValue.find(([part]) => key.includes(part));
  return (named ?? byLabel.find(([part]) => label?.includes(part)))?.[1];
}
