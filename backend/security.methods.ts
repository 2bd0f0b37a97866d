/*
 * Answers the requests about an account's security: password recovery without a login, and for a
 * signed-in user the mobile number, email address, password, devices and linked outside accounts.
 * Proof of identity runs through codes: one handler sends a code, a later one checks it with
 * useCode under a named purpose. A new number or address is written only after that check.
 * Progress between requests, such as which accounts may reset their password, lives in session
 * state, while password, number and address are set directly on the account object.
 */
import { type Account, findAccount } from './accounts.ts';
import { sendCode, sendMailCode, useCode } from './codes.ts';
import { colleaguesOf } from './colleagues.ts';
import { documentsOf } from './documents.ts';
import { memberOf } from './member.methods.ts';
import { type Call, type Methods, Notice, Refusal, type Visit } from './methods.ts';
import type { Session } from './session.ts';

interface Way {
  Name: string;
  ValidateType: 'Mobile' | 'Email';
  ValidateValue: string;
}

interface Recovery extends Way {
  Action: 'Check' | 'Valid' | 'Reset';
  Password: string;
  SurePassword: string;
}

/**
 * Turns a missing account into a refusal, so callers can use the result without a test of their
 * own.
 */
const accountNamed = (session: Session, name: string): Account => {
  const account = findAccount(session, name);
  if (!account) throw new Refusal('账号不存在');
  return account;
};

/** Whose code has been checked and who may therefore set a new password. */
const recovering = (session: Session) =>
  session.state('recovering accounts', () => new Set<string>());

/**
 * One handler for each step, chosen by data.Action in open. Valid has to come before Reset in the
 * same session, since Reset accepts only an account id that Valid has put into the recovering set.
 */
const recovery: Record<
  Recovery['Action'],
  (account: Account, data: Recovery, s: Session) => unknown
> = {
  // Keeps the first three digits and masks the next four, so 13800000088 is shown as 138****0088.
  Check: ({ Mobile }) => ({
    ValidTypes: [
      { Type: 'Mobile', Name: '手机号', Value: Mobile.replace(/(?<=^\d{3})\d{4}/, '****') },
    ],
  }),
  Valid: ({ Id, Mobile }, data, session) => {
    // The result is not looked at, so only a throw from useCode keeps the account out of the set
    // on the next line.
    useCode(session, Mobile, data.ValidateValue, 'recover');
    recovering(session).add(Id);
    return { Name: data.Name };
  },
  Reset: (account, data, session) => {
    // delete tells whether the id was there and takes it out at once, so one checked code allows a
    // single attempt at a new password.
    if (!recovering(session).delete(account.Id)) throw new Refusal('请先完成身份校验');
    setPassword(account, data.Password, data.SurePassword);
  },
};

function setPassword(account: Account, password: string, again: string): void {
  if (password !== again) throw new Refusal('两次密码不一致');
  // Each lookahead demands one letter of its case anywhere, then the dot counts 8 to 30 characters
  // of any kind. Abcdefgh passes without a digit; abcdefg1 fails for want of a capital.
  if (!/^(?=.*[a-z])(?=.*[A-Z]).{8,30}$/.test(password)) {
    throw new Refusal('密码须为8到30位，并包含大小写字母');
  }
  account.Password = password;
}

export const open: Methods<Visit> = {
  'ApiPasswordUrl-Home-Action': (data: Recovery, { session }) =>
    recovery[data.Action](accountNamed(session, data.Name), data, session),

  'ApiPasswordUrl-Home-SendCode': ({ Name }: Way, { session }) =>
    sendCode(session, accountNamed(session, Name).Mobile),
};

/**
 * Entries have the form account id, space, device number, so one set serves every account in the
 * session. Device-Check and Device-Bind must build them alike.
 */
const devices = (session: Session) => session.state('devices', () => new Set<string>());

/**
 * Changing a verified number takes two steps: a code to the old number, then one to the new. The
 * reply's `Action` names the next step.
 */
const mobileState = ({ Mobile, IsActiveMobile }: Account, Action: string) => ({
  Mobile,
  IsActiveMobile,
  Action,
});

function bindMobile(call: Call, Mobile: string, code: string): void {
  const { account, session } = call;
  // Finding the caller's own account is allowed. A number that leads to another account is refused
  // before the code is looked at.
  const owner = findAccount(session, Mobile);
  if (owner && owner !== account) throw new Refusal('该手机号已绑定其他账号', 'exist');
  useCode(session, Mobile, code, 'mobile');
  const colleague = colleaguesOf(session).filter(({ AccountId }) => AccountId === account.Id);
  const records = [memberOf(call), ...colleague, ...documentsOf(session, account.Id)];
  // Must run before the account itself is updated, because it picks the records that still carry
  // the account's old number. A record with a different number of its own is left alone.
  for (const record of records.filter((one) => one.Mobile === account.Mobile))
    record.Mobile = Mobile;
  Object.assign(account, { Mobile, IsActiveMobile: true });
}

/** An address counts as verified once there is one. */
const emailState = ({ account: { Email } }: Call, Action: string) => ({
  Email,
  IsActiveEmail: !!Email,
  Action: Email ? Action : 'bind',
});

/**
 * Device-Remove splices this list and writes nothing back, so it relies on state returning the
 * same array for the same key.
 */
const loginDevices = ({ session, account }: Call) =>
  session.state(`login devices of ${account.Id}`, () => [
    { Id: '81', Name: 'iPhone 16 Pro' },
    { Id: '82', Name: '华为 Mate 70' },
    { Id: '83', Name: 'Chrome 浏览器' },
  ]);

interface Binding {
  Id: string;
  Name: string;
}

/** Proposing, listing, binding and removing the outside accounts of one kind. */
function outsideAccounts(kind: string, label: string): Methods {
  // The kind is part of the state key as well as of the method names, so the kinds spread into
  // methods neither share a list nor overwrite each other.
  const held = ({ session, account }: Call) =>
    session.state(`${kind} of ${account.Id}`, (): Binding[] => []);
  return {
    [`ApiPasswordUrl-${kind}-Check`]: (_: unknown, call) =>
      held(call).length ? undefined : new Notice(`您尚未绑定${label}，是否现在绑定？`),
    [`ApiPasswordUrl-${kind}-List`]: (_: unknown, call) => held(call),
    [`ApiPasswordUrl-${kind}-Bind`]: (data: { Code: string; NickName?: string }, call) => {
      if (!data.Code) throw new Refusal('授权码无效，请重新授权');
      // An empty nickname also falls back on the real name, which ?? would not do.
      const Name = data.NickName || call.account.RealName;
      held(call).push({ Id: `${kind}-${Date.now()}`, Name });
    },
    [`ApiPasswordUrl-${kind}-Remove`]: ({ Id }: { Id: string }, call) => {
      const list = held(call);
      const place = list.findIndex((one) => one.Id === Id);
      if (place < 0) throw new Refusal('该绑定不存在');
      list.splice(place, 1);
    },
  };
}

export const methods: Methods = {
  'ApiPasswordUrl-Device-Check': (data: { DeviceNumber: string }, { session, account }) =>
    devices(session).has(`${account.Id} ${data.DeviceNumber}`)
      ? undefined
      : { IsActiveMobile: account.IsActiveMobile, Mobile: account.Mobile },

  'ApiPasswordUrl-Device-Bind': (
    data: { Mobile: string; MobileCode: string; DeviceNumber: string },
    { session, account },
  ) => {
    // The same form as in Device-Check, which would otherwise not recognise the device.
    const device = `${account.Id} ${data.DeviceNumber}`;
    if (devices(session).has(device)) throw new Refusal('该设备已绑定', 'exist');
    useCode(session, data.Mobile, data.MobileCode, 'device');
    devices(session).add(device);
  },

  'ApiPasswordUrl-Mobile-Bind': (data: { Mobile: string; MobileCode: string }, call) =>
    bindMobile(call, data.Mobile, data.MobileCode),

  'Home-SendIdentityMobileCode': ({ Mobile }: { Mobile: string }, { session }) =>
    sendCode(session, Mobile),

  'Home-ValidateIdentityMobileCode': (
    { Mobile, MobileCode }: { Mobile: string; MobileCode: string },
    { session },
  ) => useCode(session, Mobile, MobileCode, 'identity'),

  'ApiPasswordUrl-Mobile-Load': (_: unknown, { account }) =>
    mobileState(account, account.IsActiveMobile ? 'valid' : 'bind'),

  'ApiPasswordUrl-Mobile-SendCode': ({ Mobile }: { Mobile: string }, { session }) =>
    sendCode(session, Mobile),

  'ApiPasswordUrl-Mobile-Action': (
    data: { Mobile: string; Code: string; Action?: string },
    call,
  ) => {
    // With bind the code belongs to the new number and the reply says finish. Without it the code
    // is checked against the number already on the account, and the reply names bind as the next
    // step.
    if (data.Action === 'bind') {
      bindMobile(call, data.Mobile, data.Code);
      return mobileState(call.account, 'finish');
    }
    useCode(call.session, call.account.Mobile, data.Code, 'identity');
    return mobileState(call.account, 'bind');
  },

  'ApiPasswordUrl-Email-Load': (_: unknown, call) => emailState(call, 'valid'),

  'ApiPasswordUrl-Email-SendCode': ({ Email }: { Email: string }, { session }) =>
    sendMailCode(session, Email),

  'ApiPasswordUrl-Email-Action': (data: { Email: string; Code: string; Action?: string }, call) => {
    // The first step proves access to the present address and changes nothing; the reply then asks
    // for the new one.
    if (data.Action !== 'bind') {
      useCode(call.session, call.account.Email, data.Code, 'identity');
      return emailState(call, 'bind');
    }
    // As with the number, the caller's own address is accepted and one that finds another account
    // is refused before the code is checked.
    const owner = findAccount(call.session, data.Email);
    if (owner && owner !== call.account) throw new Refusal('', 'exist');
    useCode(call.session, data.Email, data.Code, 'email');
    call.account.Email = data.Email;
    // Has to follow the assignment, because emailState reads the address from the account.
    return emailState(call, 'finish');
  },

  'ApiPasswordUrl-Device-List': (_: unknown, call) => loginDevices(call),

  'ApiPasswordUrl-Device-Remove': ({ Id }: { Id: string }, call) => {
    const list = loginDevices(call);
    const place = list.findIndex((device) => device.Id === Id);
    if (place < 0) throw new Refusal('该设备已删除');
    list.splice(place, 1);
  },

  /** Without the old password only when the change is forced on the user. */
  'ApiPasswordUrl-Password-Modify': (
    data: { OldPassword?: string; NewPassword: string; SurePassword: string },
    { account, fields },
  ) => {
    const isForced = fields['IsForceModifyPassword'] === 'true';
    if (!isForced && data.OldPassword !== account.Password) {
      throw new Refusal('原密码不正确');
    }
    setPassword(account, data.NewPassword, data.SurePassword);
  },

  'ApiPasswordUrl-Push-Bind': () => undefined,

  ...outsideAccounts('Wechat', '微信'),
  ...outsideAccounts('WechatWork', '企业微信'),
  ...outsideAccounts('DingTalk', '钉钉'),
  ...outsideAccounts('Lark', '飞书'),
};
