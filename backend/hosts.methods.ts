// What stands for the servers of the outside apps that the client runs in.
import { readFile } from 'node:fs/promises';
import { newTicket } from './session.ts';
import type { Methods, Pages, Visit } from './methods.ts';

export const unsigned: Methods<Visit> = {
  'Home-WechatJsSdk': () => ({
    appid: 'wx0000000000000000',
    timestamp: Math.floor(Date.now() / 1000),
    noncestr: 'stand-in',
    signature: 'stand-in',
  }),

  /** A mini program leaves its answer here: somebody's address. Other pages need a set reply. */
  'Home-CheckStep': () =>
    JSON.stringify({
      userName: '沈嘉言',
      telNumber: '13812346021',
      provinceName: '浙江省',
      cityName: '杭州市',
      countyName: '滨江区',
      detailInfo: '江南大道288号4幢2楼前台',
      postalCode: '310051',
      country: '',
    }),
};

/** Sends the web view back to the app with a code, as the host's own login page would. */
const codePage =
  (key: string) =>
  (url: URL, { origin }: Visit): Response => {
    const back = new URL('/', origin);
    back.searchParams.set('path', url.searchParams.get('path') ?? '');
    back.searchParams.set(key, `code-${Date.now()}`);
    return Response.redirect(back.href);
  };

export const pages: Pages = {
  '/home/GetWechatCode': codePage('wechatcode'),
  '/home/GetDingTalkCode': codePage('dingtalkcode'),
  '/home/GetWechatWorkCode': codePage('wechatworkcode'),
  '/home/GetLarkCode': codePage('Larkcode'),

  '/pages/map/api': async () =>
    new Response(await readFile(new URL('map-provider.js', import.meta.url)), {
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
    }),

  /** The web site's login page waits for the scan of its code. */
  '/home/setidentity': (_, { account, session }) =>
    account
      ? Response.json({ TicketId: newTicket(session, account.Name) })
      : Response.json({ Message: '登录已失效，请重新登录' }, { status: 401 }),
};
