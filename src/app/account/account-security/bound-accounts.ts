import {
  type AppConfig,
  type OutsideProgram,
  type WechatSwitch,
  wechatSwitches,
} from '~/core/api/app-config';
import type { Host } from '~/core/helper/host-info';

/** The looks of the security screen differ in what can be bound where. */
export type SecurityLook = 'base' | 'qlv' | 'en';

/** Whose binding the screen offers inside a host. English users get WeChat whatever the settings say. */
export function boundAccounts(
  host: Host,
  look: SecurityLook,
  settings: Pick<AppConfig, WechatSwitch> = {},
): Set<OutsideProgram> {
  const wechatSwitch = wechatSwitches[host];
  const isOffered: Record<OutsideProgram, boolean> = {
    Wechat: !!wechatSwitch && (look === 'en' || !!settings[wechatSwitch]),
    DingTalk: host === 'dingtalk' || (host === 'app' && look !== 'base'),
    WechatWork: host === 'wechatWork' && look !== 'en',
    Lark: host === 'lark' && look !== 'en',
  };
  const names = Object.keys(isOffered) as OutsideProgram[];
  return new Set(names.filter((name) => isOffered[name]));
}
