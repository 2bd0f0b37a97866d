import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { Host } from '~/core/helper/host-info';
import type { PayWayItem } from '~/orders/types/pay-way';
import { type PayChannel, payChannelOf } from './pay-channel';

const images = 'assets/images';

const logos: Partial<Record<PayChannel, string>> = {
  ali: `${images}/alipaylogo.png`,
  wechat: `${images}/wechatpaylogo.png`,
  icbc: `${images}/icbc.png`,
  kxr: `${images}/kxr/kxrpay.png`,
};

/** These two channels' own pictures stand in place of the server's. */
const fixedLogos: readonly (PayChannel | undefined)[] = ['icbc', 'kxr'];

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
    const logo = channel && logos[channel];
    return { ...way, logo: (fixedLogos.includes(channel) && logo) || way.logo || logo };
  });
}

const ownWay = (value: PayChannel): PayWayItem => ({
  label:
    value === 'ali'
      ? LanguageHelper.PayWays.getAliPayTip()
      : LanguageHelper.PayWays.getWechatPayTip(),
  value,
});
