import type { Params } from '@angular/router';
import type { ResponseEntity } from '~/core/api/response-entity';
import { mayHaveTicket, webAddress } from '~/core/api/system-hosts';
import { AppNavController } from '~/core/app-nav-controller';
import { decode, getFromQueryString, queryPairs } from '~/core/start/address';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { alert } from './dialogs';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { go } from './navigation';
import { getRequestEntity, postData } from './post-data';
import { hasScreen } from './screen-classes';
import {
  mustLeaveApp,
  openInAppBrowser,
  openUrlPage,
  type BrowserOptions,
  type PageOptions,
} from './web-pages';

/** How a link is opened; the target's own query comes on top. */
export interface JumpOptions extends PageOptions {
  [name: string]: unknown;
  url?: string;
  /** Both: in the installed app's browser rather than in a frame. */
  isBlank?: boolean;
  isOpenInAppBrowser?: boolean;
  isContinueShowPrivacy?: boolean;
  /** The login ticket for `checkUrl`, where that is one of our own hosts. */
  openTicket?: string;
  browserOpts?: BrowserOptions;
}

/** What stands behind "json://". */
interface JumpRecord {
  path?: string;
  url?: string;
  isBlank?: boolean;
  isOpenInAppBrowser?: boolean;
  /** Asked first; its reply adds options or refuses. */
  checkUrl?: string;
  wechatMiniAppId?: string;
  wechatMiniPath?: string;
  title?: string;
}

const startsWith = (text: string, prefix: string) => text.toLowerCase().startsWith(prefix);

/** Nothing when the record cannot be read. */
function readRecord(link: string): JumpRecord | undefined {
  if (!link.startsWith('json://')) return {};
  try {
    return JSON.parse(link.slice('json://'.length)) as JumpRecord;
  } catch {
    return undefined;
  }
}

const asRoute = (path: string) => (path.includes('path://') ? path : `path://${path}`);

/** The route of a "path://" link: all in lower case, its query too. */
function readRoute(link: string): { path: string; queryParams: Record<string, string> } {
  const [path = '', query = ''] = decode(link).toLowerCase().replace('path://', '').split('?');
  return { path, queryParams: Object.fromEntries(queryPairs(query)) };
}

/** The route that a "json://" or "path://" link leads to; nothing for any other. */
export function getJumpAppPath(link: string): ReturnType<typeof readRoute> | undefined {
  const path = readRecord(link)?.path;
  const target = path ? asRoute(path) : link;
  return startsWith(target, 'path://') ? readRoute(target) : undefined;
}

/**
 * Opens a link: a route, a web page, or a record that tells which. False when nothing opened. One that
 * stands in a text may be anybody's.
 */
export async function jump(
  _router: unknown,
  target: string,
  options: JumpOptions = {},
  isOfText = false,
): Promise<boolean> {
  if (!target) return false;
  return startsWith(target, 'json://')
    ? jumpByRecord(target, { ...options }, isOfText)
    : open(target, options);
}

async function open(target: string, options: JumpOptions): Promise<boolean> {
  if (startsWith(target, 'path://')) return openRoute(target, options);
  // Some links come encoded as a whole.
  const url = webAddress(target) ?? webAddress(decode(target));
  return url ? openPage(url, options) : false;
}

async function jumpByRecord(
  target: string,
  options: JumpOptions,
  isOfText: boolean,
): Promise<boolean> {
  const record = readRecord(target);
  if (!record) return false;
  if (record.checkUrl) {
    const { checkUrl } = record;
    const reply = await postData<ResponseEntity<object>>(
      checkUrl,
      checkRequest(checkUrl, options, isOfText),
    ).catch(() => undefined);
    if (!reply?.Status) {
      await alert(reply ? reply.Message : '请求异常');
      return false;
    }
    Object.assign(options, reply.Data);
  }
  const miniPage = hostInfo.host === 'wechatMini' && miniPageOf(record, options);
  if (miniPage) {
    wechatSdk()?.miniProgram.navigateTo({ url: miniPage });
    return true;
  }
  const path = record.path?.trim();
  if (path) return open(asRoute(path), options);
  const { url = '', isBlank = options.isBlank } = record;
  const { isOpenInAppBrowser = options.isOpenInAppBrowser } = record;
  return open(url, { ...options, isBlank, isOpenInAppBrowser });
}

/**
 * Strangers get neither ticket nor start-up query, which may hold codes that log in. Nor does an address of
 * theirs on our own hosts.
 */
function checkRequest(url: string, options: JumpOptions, isOfText: boolean): object {
  const request = { ...getRequestEntity(), Url: url, Data: options };
  if (mayHaveTicket(url) && !isOfText) return request;
  const { Timestamp, Language, Domain } = request;
  return { Timestamp, Language, Domain, Url: url, Data: { ...options, openTicket: undefined } };
}

/** The page of our mini program that hands over to another one. */
function miniPageOf(record: JumpRecord, options: JumpOptions): string | undefined {
  const appId = record.wechatMiniAppId?.trim();
  const path = record.wechatMiniPath?.trim();
  if (!appId || !path) return undefined;
  const fields = Object.entries(texts(options)).map(([name, value]) => `${name}=${value || ''}`);
  return [
    `/pages/jump/index?appId=${appId}`,
    `jumpWechatMiniPath=${path}`,
    `title=${record.title ?? ''}`,
    ...fields,
  ].join('&');
}

async function openPage(url: string, given: JumpOptions): Promise<boolean> {
  const query = decode(url).split('?')[1] ?? '';
  const named = queryPairs(query).map(([name]) => [name.trim(), getFromQueryString(name, query)]);
  const options: JumpOptions = { ...given, ...Object.fromEntries(named), url };
  const { isOpenInAppBrowser, isBlank } = options;
  const isApp = hostInfo.host === 'app';
  // An iPhone has no back button, and a browser's leaves the app where no screen lies behind: without
  // the header's the user could not leave the page.
  options.isHideTitle ??= isApp
    ? hostInfo.system !== 'ios'
    : handles.Injector.get(AppNavController).canGoBack();
  if (isApp && (isOpenInAppBrowser || isBlank || mustLeaveApp(url))) {
    const { progressBarColor } = handles.CONFIG;
    return openInAppBrowser(url, { progressBarColor, target: '_self', ...given.browserOpts });
  } else if (!isApp && isOpenInAppBrowser) {
    window.open(url, '_blank', 'noopener');
  } else if (hasScreen('OpenUrlComponent')) {
    await openUrlPage(url, options);
  } else if (!isApp) {
    await go('open-url', { queryParams: texts(options) });
  }
  return true;
}

async function openRoute(link: string, options: JumpOptions): Promise<boolean> {
  const { path, queryParams } = readRoute(link);
  const trimmed = Object.entries(queryParams).map(([name, value]) => [name.trim(), value.trim()]);
  return go(path, { queryParams: { ...texts(options), ...Object.fromEntries(trimmed) } });
}

/** An address holds plain values only, and never the login ticket: it stays in the history. */
const texts = (options: JumpOptions): Params =>
  Object.fromEntries(
    Object.entries({ ...options, openTicket: undefined }).filter(([, value]) =>
      /string|number|boolean/.test(typeof value),
    ),
  );
