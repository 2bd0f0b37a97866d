import { type Account, company } from './accounts.ts';
import { costCenters, departments } from './colleagues.ts';
import { type Methods, Refusal } from './methods.ts';
import type { Session } from './session.ts';

export const policy = {
  Id: '1',
  Name: '员工差旅标准',
  FlightDescription: '国内机票：经济舱，前后两小时内最低价；提前三天预订。',
  HotelDescription: '国内酒店：一线城市每晚 500 元，其他城市每晚 350 元。',
  TrainDescription: '高铁、动车二等座；普通列车硬卧。',
  InternationalHotelDescription: '国际酒店：每晚 1200 元，须部门负责人审批。',
  FlightIllegalTip: '该航班超出您的差旅标准，预订须填写原因并经审批。',
  FlightLegalTip: '该航班符合您的差旅标准。',
};

const staffRecord = (account: Account) => {
  const { Id, RealName, Mobile, Email, Staff } = account;
  if (!Staff) return undefined;
  return {
    ...Staff,
    AccountId: Id,
    Account: { Id, Mobile, Email },
    Name: RealName,
    Nickname: RealName,
    StaffNumber: Staff.Number,
    StaffOutNumber: Staff.Number,
    OutNumber: Staff.Number,
    BookTypeName: Staff.BookType === 'Self' ? '本人预订' : '代他人预订',
    Approvers: [{ Tag: 'Approver', Type: 'Flight', Name: '张明轩', Account: { Id: '20001' } }],
    Policy: policy,
    // The old password, which the first change asks for, is known here until it is made.
    Password: Staff.IsModifyPassword ? '' : account.Password,
  };
};

/** The companies that an account works for. */
const employersOf = ({ Name, Numbers }: Account) =>
  [
    { Number: '5001', Name: '星澜科技（上海）有限公司', of: Numbers.AgentId === undefined },
    { Number: '5002', Name: '星澜智能硬件（深圳）有限公司', of: Name === 'twojobs' },
    { Number: '5100', Name: '华途商旅服务有限公司', of: Numbers.AgentId !== undefined },
  ]
    .filter((employer) => employer.of)
    .map(({ Number, Name }) => ({ Number, Name, IsIdentity: Number === Numbers.HrId }));

interface Invitation {
  Id: string;
  Name: string;
  Number: string;
  OrganizationName: string;
  Status: string;
}

const invitations = (session: Session) =>
  session.state('invitations', (): Invitation[] => [
    { Id: '1', Name: '顾清扬', Number: '', OrganizationName: '平台研发部', Status: 'Waiting' },
    { Id: '2', Name: '钱思宁', Number: '', OrganizationName: '华东大区', Status: 'Waiting' },
  ]);

/** Each company has its own. */
const departmentsOf = (hrId = company.hrId) =>
  hrId === company.hrId
    ? departments
    : [
        { Id: `${hrId}01`, Code: 'ZB01', Name: '总部', ParentId: '' },
        { Id: `${hrId}02`, Code: 'KF02', Name: '客户服务部', ParentId: `${hrId}01` },
      ];

const named = <T extends { Name: string }>(list: T[], text = '') =>
  list.filter(({ Name }) => Name.includes(text));

export const methods: Methods = {
  'HrApiUrl-Staff-Get': (_: unknown, { account }) => staffRecord(account),

  'HrApiUrl-Staff-ComfirmInfo': (
    data: { IsModifyPassword?: boolean; IsModifyCredentials?: boolean },
    { account: { Staff } },
  ) => {
    if (!Staff) throw new Refusal('您不是企业员工');
    Staff.IsModifyPassword ||= !!data.IsModifyPassword;
    Staff.IsConfirmInfo ||= !!data.IsModifyCredentials;
  },

  'HrApiUrl-Authorize-Load': (_: unknown, { account }) =>
    account.Staff?.BookType === 'All' || account.Numbers.BpmId
      ? [
          'PresentationHrWebsiteUrl.Invitation.List.App_HrInvitation',
          'PresentationBpmWebsiteAdminUrl.Product.Index.App_BpmProductOp',
          'PresentationBpmWebsiteAdminUrl.Diary.Index.App_BpmDiaryOp',
          'PresentationBpmWebsiteAdminUrl.DiarySupervisor.Index.App_BpmDiaryOp',
        ]
      : [],

  'HrApiUrl-Workbench-Hrs': (_: unknown, { account }) => employersOf(account),

  /** The same ticket goes on, now for the other company. */
  'HrApiUrl-Workbench-ChangeHr': ({ HrId }: { HrId: string }, { account, ticket }) => {
    if (!employersOf(account).some(({ Number }) => Number === HrId)) {
      throw new Refusal('您不是该公司的员工');
    }
    account.Numbers.HrId = HrId;
    return ticket;
  },

  'HrApiUrl-Invitation-Add': (data: Invitation, { session }) => {
    const list = invitations(session);
    if (list.some(({ Name }) => Name === data.Name)) throw new Refusal('', 'exist');
    list.push({ ...data, Id: String(list.length + 1), Status: 'Waiting' });
  },
  'HrApiUrl-Invitation-List': (_: unknown, { session }) =>
    invitations(session).map((one) => ({
      ...one,
      StatusName: one.Status === 'Waiting' ? '待审核' : '已审核',
    })),
  'HrApiUrl-Invitation-Handle': (data: { Id: string; Status: string }, { session }) => {
    const invitation = invitations(session).find(({ Id }) => Id === data.Id);
    if (!invitation) throw new Refusal('该申请不存在');
    invitation.Status = data.Status;
  },
  'HrApiUrl-Invitation-Policy': (data: { Name?: string }) => named([policy], data.Name),
  'HrApiUrl-Invitation-CostCenter': (data: { Name?: string }) => named(costCenters, data.Name),
  'HrApiUrl-Invitation-Organization': (data: { ParentId?: string; HrId?: string }) =>
    departmentsOf(data.HrId).filter(({ ParentId }) => ParentId === (data.ParentId ?? '')),
};
