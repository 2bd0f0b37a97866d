import { accountOf, accountsOf, endTicket, findAccount, identityOf } from './accounts.ts';
import { sendCode, useCode } from './codes.ts';
import { type Methods, Refusal, type Visit } from './methods.ts';

export const open: Methods<Visit> = {
  'ApiLoginUrl-Home-Login': (data: { Name: string; Password: string }, { session }) => {
    const account = findAccount(session, data.Name);
    if (!account || account.Password !== data.Password) throw new Refusal('用户名或密码错误');
    return identityOf(session, account);
  },

  'ApiLoginUrl-Home-MobileLogin': (data: { Mobile: string; Code: string }, { session }) => {
    const account = findAccount(session, data.Mobile);
    if (!account) throw new Refusal('该手机号尚未注册');
    useCode(session, data.Mobile, data.Code, 'login');
    return identityOf(session, account);
  },

  /** A WeChat code is "wechat-" and the login name. */
  'ApiLoginUrl-Home-WechatLogin': (data: { Code: string }, { session }) => {
    const account = accountsOf(session).find(({ Name }) => data.Code === `wechat-${Name}`);
    if (!account) throw new Refusal('该微信号尚未绑定账号，请使用账号密码登录');
    return identityOf(session, account);
  },

  'ApiLoginUrl-Home-DeviceLogin': (data: { Token?: string | null }, { session }) => {
    const account = accountOf(session, data.Token ?? '');
    return account && identityOf(session, account);
  },

  'Home-SendLoginMobileCode': ({ Mobile }: { Mobile: string }, { session }) => {
    if (!findAccount(session, Mobile)) throw new Refusal('该手机号尚未注册');
    return sendCode(session, Mobile);
  },
};

export const unsigned: Methods<Visit> = {
  'ApiLoginUrl-Home-Logout': (data: { Ticket: string }, { session }) =>
    endTicket(session, data.Ticket),

  /** The partner hands over the mobile number of its user. */
  'ApiLoginUrl-Home-DorvLogin': (data: { mp: string }, { session }) => {
    const account = findAccount(session, data.mp);
    if (!account) throw new Refusal('该手机号尚未开通，请联系管理员');
    return identityOf(session, account);
  },
};
