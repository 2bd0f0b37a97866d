import { addIcons } from 'ionicons';
import { cardOutline, logoAlipay, logoWechat } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { Host } from '~/core/helper/host-info';
import { type PayChannel, payChannelOf } from './pay-channel';
import type { PayWayItem } from './pay-way';

addIcons({ cardOutline, logoAlipay, logoWechat });

/** Icons of the channels. */
const logos: Partial<Record<PayChannel, string>> = { ali: 'logo-alipay', wechat: 'logo-wechat' };

/** Inside another app only that app's way to pay works, and the rival's is not shown. */
const inHost = (
  host: Host,
): { own: readonly PayChannel[]; rival?: [label: string, key: RegExp] } => {
  if (host === 'wechat' || host === 'wechatMini')
    return { own: ['wechat'], rival: ['支付宝', /ali/i] };
  if (host === 'dingtalk') return { own: ['ali'], rival: ['微信', /weixin|wechat/] };
  return { own: ['ali', 'wechat'] };
};

/** The ways to choose from: the caller's, then the host's own where the list lacks them. */
export function offeredWays(
  given: readonly PayWayItem[],
  host: Host,
  isAppended: boolean,
): PayWayItem[] {
  const { own, rival } = inHost(host);
  const ways = given.filter(
    ({ label, value }) => !rival || !(label?.includes(rival[0]) || rival[1].test(value)),
  );
  const known = new Set(ways.map(payChannelOf));
  const added = isAppended ? own.filter((channel) => !known.has(channel)) : [];
  return [...ways, ...added.map(ownWay)].map((way) => {
    const channel = payChannelOf(way);
    return { ...way, logo: (channel && logos[channel]) ?? 'card-outline' };
  });
}

const ownWay = (value: PayChannel): PayWayItem => ({
  label:
    value === 'ali'
      ? LanguageHelper.PayWays.getAliPayTip()
      : LanguageHelper.PayWays.getWechatPayTip(),
  value,
});
