import { type Host, hostInfo } from '~/core/helper/host-info';

const channels: Partial<Record<Host, string>> = {
  wechat: 'WechatH5',
  dingtalk: 'DingtalkH5',
  wechatMini: 'WechatMini',
};

/** The way by which the shop sells: the phone's system in the installed app, else its host. */
export const shopChannel = (): string =>
  (hostInfo.host === 'app' ? hostInfo.system : channels[hostInfo.host]) ?? 'H5';
