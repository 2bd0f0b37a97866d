import { type AppConfig, type WechatSwitch, wechatSwitches } from '~/core/api/app-config';
import type { Host } from '~/core/helper/host-info';

/** The looks of the security screen differ in what can be bound where. */
export type SecurityLook = 'base' | 'qlv' | 'en';

/** Accounts of other programs that can log in here, as their methods name them. */
export type OutsideAccount = 'Wechat' | 'DingTalk' | 'WechatWork' | 'Lark';

/** Whose binding the screen offers inside a host. English users get WeChat whatever the settings say. */
export function boundAccounts(
  host: Host,
  look: SecurityLook,
  settings: Pick<AppConfig, WechatSwitch> = {},
): Set<OutsideAccount> {
  const wechatSwitch = wechatSwitches[host];
  const isOffered: Record<OutsideAccount, boolean> = {
    Wechat: !!wechatSwitch && (look === 'en' || !!settings[wechatSwitch]),
    DingTalk: host === 'dingtalk' || (host === 'app' && look !== 'base'),
    WechatWork: host === 'wechatWork' && look !== 'en',
    Lark: host === 'lark' && look !== 'en',
  };
  const names = Object.keys(isOffered) as OutsideAccount[];
  return new Set(names.filter((name) => isOffered[name]));
}
