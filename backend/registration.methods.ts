/*
 * Lets a visitor without an account create one by mobile number, and reads the QR codes that open
 * a registration form. A mobile code is sent first; register then checks it and appends the
 * account to the session's list. Scanning stores nothing: it extracts the key from the address and
 * returns it with the form's fields.
 */
import { accountsOf, findAccount, type Account } from './accounts.ts';
import { sendCode, useCode } from './codes.ts';
import { type Methods, Refusal, type Visit } from './methods.ts';
import type { Session } from './session.ts';

interface Registration {
  Mobile: string;
  MobileCode: string;
  Password: string;
  SurePassword: string;
  Nickname?: string;
  /** What a company's registration code asks for. */
  Name?: string;
  Gender?: string;
}

function register(session: Session, data: Registration): { Mobile: string } {
  // This refusal alone carries the code 'Exist', which tells a known number apart from the other
  // failures.
  if (findAccount(session, data.Mobile)) throw new Refusal('该手机号已注册', 'Exist');
  if (!data.Password || data.Password !== data.SurePassword) throw new Refusal('两次密码不一致');
  // Comes after the other checks, so a known number or mismatched passwords are refused before the
  // mobile code is touched.
  useCode(session, data.Mobile, data.MobileCode, 'register');
  const accounts = accountsOf(session);
  // Ids follow the length of the list: with two accounts the next is 10003, which stays unique as
  // long as none is removed. RealName falls back to Nickname when Name is missing, but not when it
  // is empty.
  const account: Account = {
    Id: String(10_001 + accounts.length),
    Name: data.Mobile,
    RealName: data.Name ?? data.Nickname ?? '',
    Gender: data.Gender === 'F' || data.Gender === '女' ? 'F' : 'M',
    Mobile: data.Mobile,
    IsActiveMobile: true,
    Email: '',
    Password: data.Password,
    Numbers: {},
    IsNew: true,
  };
  // Relies on accountsOf returning the session's own array; pushing to a copy would lose the
  // account.
  accounts.push(account);
  return { Mobile: data.Mobile };
}

/** The form that a company's registration code opens. */
const form = [
  { Tag: 'CompanyName', Name: '公司', Value: '星澜科技（上海）有限公司' },
  { Tag: 'Name', Name: '姓名', Value: '', IsRequiry: true },
  { Tag: 'Gender', Name: '性别', Value: '男' },
  { Tag: 'CredentialsNumber', Name: '身份证号', Value: '310101199203154219', IsRequiry: true },
  { Tag: 'CredentialsBirthday', Name: '出生日期', Value: '0001-01-01', ControlType: 'Date' },
  { Tag: 'CredentialsExpirationDate', Name: '证件到期日期', Value: '', ControlType: 'Date' },
  {
    Tag: 'Department',
    Name: '部门',
    Value: '',
    ControlType: 'Select',
    SelectValues: ['市场部', '研发部', '财务部'].map((Name) => ({ Name, Value: Name })),
  },
  { Tag: 'Mobile', Name: '手机号', Value: '', IsRequiry: true },
];

export const open: Methods<Visit> = {
  'ApiRegisterUrl-Home-SendMobileCode': ({ Mobile }: { Mobile: string }, { session }) =>
    sendCode(session, Mobile),

  'ApiRegisterUrl-Home-RegisterMobile': (data: Registration, { session }) =>
    register(session, data),

  'ApiRegisterUrl-Home-Check': () => true,

  /** A registration code is an address with a "codeinfo". */
  'ApiRegisterUrl-Home-ScanQrCode': (data: { ScanQrCodeUrl?: string }) => {
    // Ignores case and stops at the next & or #, so "?a=1&codeinfo=AB12#top" gives AB12. An empty
    // value does not match and is refused like a missing one.
    const key = /[?&]codeinfo=([^&#]+)/i.exec(data.ScanQrCodeUrl ?? '')?.[1];
    if (!key) throw new Refusal('无法识别的二维码');
    // The visitor may edit each field except the company, which the code determines.
    const Infos = form.map((field) => ({ ...field, IsAllowModify: field.Tag !== 'CompanyName' }));
    return { QrCodeKey: key, Infos };
  },
};
