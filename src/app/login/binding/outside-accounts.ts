import { InjectionToken } from '@angular/core';
import { type AppConfig, type OutsideProgram, wechatSwitches } from '~/core/api/app-config';
import { isOwnHost, withQuery } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { getOwnDomain } from '~/core/helper/site-domain';
import { tabStore } from '~/core/helper/small-store';

/** An account of another program that can log in here. */
export interface OutsideAccount {
  /** Names the backend's methods and the page that gets a code. */
  readonly kind: OutsideProgram;
  readonly name: string;
  /** The screen's own route: the code comes back to it. */
  readonly route: string;
  /** The start-up parameter that brings the code. */
  readonly codeKey: string;
  /** Whether one can be bound in the program that shows the app. */
  isOffered(settings?: AppConfig): boolean;
}

/** Each screen provides its own. */
export const OUTSIDE_ACCOUNT = new InjectionToken<OutsideAccount>('OutsideAccount');

export const outsideAccounts = {
  wechat: {
    kind: 'Wechat',
    name: '微信',
    route: 'account-wechat',
    codeKey: 'wechatcode',
    isOffered: (settings) => {
      const flag = wechatSwitches[hostInfo.host];
      return !!flag && !!settings?.[flag];
    },
  },
  dingtalk: {
    kind: 'DingTalk',
    name: '钉钉',
    route: 'account-dingtalk',
    codeKey: 'dingtalkcode',
    isOffered: (settings) => hostInfo.host === 'dingtalk' && !!settings?.HasDingtalkBind,
  },
  wechatWork: {
    kind: 'WechatWork',
    name: '企业微信',
    route: 'account-wechatwork',
    codeKey: 'wechatworkcode',
    isOffered: () => hostInfo.host === 'wechatWork',
  },
  lark: {
    kind: 'Lark',
    name: '飞书',
    route: 'account-lark',
    codeKey: 'Larkcode',
    isOffered: () => hostInfo.host === 'lark',
  },
} satisfies Record<string, OutsideAccount>;

/** The site that the code comes back to. A link may name one, but no stranger's: the ticket goes along. */
function ownDomain(): string {
  const domain = CoreHelper.getDomain();
  return /^[\w.-]+$/.test(domain) && isOwnHost(`https://${domain}`) ? domain : getOwnDomain();
}

/** The backend's page that has the program give a code, and brings it back to the screen. */
export function codePage({ kind, route, codeKey }: OutsideAccount): string {
  const ticketName = CoreHelper.getTicketName();
  const own = ['domain', ticketName, 'path', 'IsLogin', codeKey].map((name) => name.toLowerCase());
  const carried = Object.entries(CoreHelper.getQueryParamers()).filter(
    ([name]) => !own.includes(name.toLowerCase()),
  );
  return withQuery(`${CoreHelper.getApiUrl()}/home/Get${kind}Code`, {
    domain: ownDomain(),
    [ticketName]: CoreHelper.getTicket(),
    path: route,
    ...Object.fromEntries(carried),
  });
}

const markKey = 'outside-account-asked';

/** Notes that the user himself has gone to get a code. */
export const markAsked = (route: string): void => tabStore.set(markKey, route);

/** Whether he has, once: a code that comes without the note may be anybody's. */
export function takeAsked(route: string): boolean {
  const isAsked = tabStore.get(markKey) === route;
  tabStore.set(markKey, null);
  return isAsked;
}
