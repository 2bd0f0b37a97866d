import { newTicket, type Session } from './session.ts';

/** The numbers of an account's roles; which ones it has decides its home. */
export interface Numbers {
  /** Agent of the travel company. */
  AgentId?: string;
  /** Customer of the travel company. */
  TmcId?: string;
  TmcCompanyId?: string;
  /** Staff of a company. */
  HrId?: string;
  /** User of the workbench. */
  BpmId?: string;
  /** Customer of the shop. */
  MmsClientId?: string;
}

export interface Staff {
  /** Books for oneself alone, or for colleagues as well. */
  BookType: 'Self' | 'All';
  Number: string;
  OrganizationCode: string;
  OrganizationName: string;
  CostCenterCode: string;
  CostCenterName: string;
  /** The initial password has been changed. */
  IsModifyPassword: boolean;
  /** The identity documents have been confirmed. */
  IsConfirmInfo: boolean;
}

export interface Account {
  Id: string;
  /** What it logs in with, beside its mobile number. */
  Name: string;
  RealName: string;
  Gender: 'M' | 'F';
  Mobile: string;
  IsActiveMobile: boolean;
  Email: string;
  Password: string;
  Numbers: Numbers;
  Staff?: Staff;
  /** Registered in the app: nothing is known of its owner yet. */
  IsNew?: boolean;
}

/** What an account begins with: a new one with nothing. */
export const firstOf = <T>({ IsNew }: Account, samples: () => T[]): T[] => (IsNew ? [] : samples());

/** The password that every account starts with. */
export const firstPassword = 'Travel123';

/** The customer company that most accounts belong to, and the account that administers it. */
export const company = { tmcId: '3001', hrId: '5001', administratorId: '10009' };
/** Its branch whose staff travel on approved travel forms only. */
export const branchWithForms = '3090';

const { tmcId: TmcId, hrId: HrId } = company;
const corporate: Numbers = { TmcId, HrId };
const agent: Numbers = { AgentId: '2001', TmcId, TmcCompanyId: '4001', HrId: '5100' };

const staff = (number: string, change: Partial<Staff> = {}): Staff => ({
  BookType: 'Self',
  Number: number,
  OrganizationCode: 'YF02',
  OrganizationName: '研发中心',
  CostCenterCode: 'CB1002',
  CostCenterName: '研发费用',
  IsModifyPassword: true,
  IsConfirmInfo: true,
  ...change,
});

/** Login name, real name, gender, what the account is for, numbers, staff record. */
const people: [string, string, 'M' | 'F', string, Numbers, Staff?][] = [
  ['staff', '李雨桐', 'F', '员工，只为本人预订', corporate, staff('XL0217')],
  [
    'booker',
    '陈思远',
    'M',
    '差旅专员，可为同事预订',
    corporate,
    staff('XL0035', { BookType: 'All' }),
  ],
  [
    'agent',
    '王海涛',
    'M',
    '差旅公司客服，为客户公司预订',
    agent,
    staff('HT008', { BookType: 'All' }),
  ],
  ['person', '林晓彤', 'F', '个人用户，商城客户', { MmsClientId: '8001' }],
  ['workbench', '赵国强', 'M', '工作台用户', { BpmId: '6001', HrId }, staff('XL0102')],
  ['newcomer', '周小北', 'M', '新员工：没有证件', corporate, staff('XL0388')],
  ['twojobs', '许静怡', 'F', '员工，任职于两家公司', corporate, staff('XL0156')],
  [
    'newagent',
    '何俊杰',
    'M',
    '差旅公司客服：信息未确认，未选择客户',
    { AgentId: '2002', HrId: '5100' },
    staff('HT031', { BookType: 'All', IsModifyPassword: false, IsConfirmInfo: false }),
  ],
  ['admin', '孙丽华', 'F', '客户公司管理员（须使用电脑端）', corporate, staff('XL0001')],
  ['nohr', '郭志明', 'M', '企业用户：没有员工号', { TmcId }],
  [
    'firstday',
    '沈嘉欣',
    'F',
    '新员工：初始密码，证件未确认',
    corporate,
    staff('XL0391', { IsModifyPassword: false, IsConfirmInfo: false }),
  ],
  [
    'forms',
    '宋雅琴',
    'F',
    '差旅专员：凭出差申请单预订',
    { TmcId: branchWithForms, HrId },
    staff('XL0412', { BookType: 'All' }),
  ],
  ['firsttrip', '江若兰', 'F', '个人用户：有证件，没有常用旅客', { MmsClientId: '8002' }],
];

const firstAccounts = (): Account[] =>
  people.map(([Name, RealName, Gender, , numbers, record], i) => ({
    Id: String(10_001 + i),
    Name,
    RealName,
    Gender,
    Mobile: String(13_800_000_001 + i),
    IsActiveMobile: true,
    Email: `${Name}@example.com`,
    Password: firstPassword,
    Numbers: { ...numbers },
    Staff: record && { ...record },
  }));

export const accountsOf = (session: Session): Account[] => session.state('accounts', firstAccounts);

/** The account behind a login name or a mobile number. */
export const findAccount = (session: Session, name: string): Account | undefined =>
  accountsOf(session).find((one) => one.Name === name || one.Mobile === name);

const endedTickets = (session: Session) => session.state('ended tickets', () => new Set<string>());

/**
 * The account behind a ticket. A bare login name will do, too, for addresses typed by hand and for
 * tests: `?ticket=staff`.
 */
export const accountOf = (session: Session, ticket: string): Account | undefined =>
  endedTickets(session).has(ticket)
    ? undefined
    : accountsOf(session).find(({ Name }) => Name === ticket.split('.')[0]);

/** A ticket dies with its logout; a bare login name never does. */
export function endTicket(session: Session, ticket: string): void {
  if (ticket.includes('.')) endedTickets(session).add(ticket);
}

/** The identity record that a login or an identity check answers; its token is a ticket, too. */
export const identityOf = (
  session: Session,
  { Id, Name, RealName, Numbers }: Account,
  ticket = newTicket(session, Name),
) => ({
  Id,
  Name: RealName,
  Ticket: ticket,
  Token: newTicket(session, Name),
  WebTicket: '',
  Numbers,
});

/** For whoever starts the server: all accounts and their password. */
export const accountTable = (): string =>
  [
    ...firstAccounts().map(
      ({ Name, Mobile, RealName }, i) =>
        `  ${Name.padEnd(10)} ${Mobile}  ${RealName}  ${people[i][3]}`,
    ),
    `  Password of all: ${firstPassword}`,
  ].join('\n');
