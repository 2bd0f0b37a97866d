/*
 * Builds the customer company's staff list from two sources: the session's accounts that carry the
 * company's HrId and a staff record, and thirty colleagues generated once when the module loads.
 * The list is put together anew on each call, accounts first, while the generated entries are the
 * same objects in every session. Searching runs over this joined list, and a blank text matches
 * everybody.
 */
import { type Account, accountsOf, company } from './accounts.ts';
import type { Session } from './session.ts';

/** Departments of the customer company, by code. */
export const departments = [
  { Id: '1', Code: 'GS01', Name: '星澜科技', ParentId: '' },
  { Id: '2', Code: 'YF02', Name: '研发中心', ParentId: '1' },
  { Id: '3', Code: 'YF0201', Name: '平台研发部', ParentId: '2' },
  { Id: '4', Code: 'YF0202', Name: '智能硬件部', ParentId: '2' },
  { Id: '5', Code: 'XS03', Name: '销售中心', ParentId: '1' },
  { Id: '6', Code: 'XS0301', Name: '华东大区', ParentId: '5' },
  { Id: '7', Code: 'XS0302', Name: '华南大区', ParentId: '5' },
  { Id: '8', Code: 'ZN04', Name: '综合管理部', ParentId: '1' },
  { Id: '9', Code: 'CW05', Name: '财务部', ParentId: '1' },
];

export const costCenters = [
  { Id: '1', Code: 'CB1001', Name: '管理费用' },
  { Id: '2', Code: 'CB1002', Name: '研发费用' },
  { Id: '3', Code: 'CB1003', Name: '华东销售费用' },
  { Id: '4', Code: 'CB1004', Name: '华南销售费用' },
  { Id: '5', Code: 'CB1005', Name: '市场活动' },
  { Id: '6', Code: 'CB1006', Name: '客户项目' },
];

/** A member of the company's staff, with or without an account to try. */
export interface Colleague {
  AccountId: string;
  Name: string;
  Gender: 'M' | 'F';
  Number: string;
  Mobile: string;
  Email: string;
  OrganizationCode: string;
  OrganizationName: string;
  CostCenterCode: string;
  CostCenterName: string;
}

const names =
  '张明轩 刘思涵 杨子墨 黄雅婷 吴浩然 徐梦瑶 马天宇 朱婉清 胡嘉豪 高欣怡 罗景行 梁诗雨 宋俊熙 郑可馨 谢文博 韩若溪 唐宇航 冯佳琪 董承志 萧语嫣 程立新 曹曼丽 袁振华 邓雪梅 傅建国 曾庆云 彭美玲 吕志远 苏晓兰 蒋伟民'.split(
    ' ',
  );

/**
 * Everything but the name follows from the position, so a name inserted in the middle changes the
 * ids, numbers and departments of those after it. For i = 3 the account is 20004, the gender F,
 * the staff number XL0421 and the mobile 13900000104.
 */
const others: Colleague[] = names.map((Name, i) => {
  // The 1 + skips the company itself at index 0, and the 8 is the number of departments below it.
  // For i = 9 this gives index 2, 平台研发部.
  const { Code: OrganizationCode, Name: OrganizationName } = departments[1 + (i % 8)];
  const { Code: CostCenterCode, Name: CostCenterName } = costCenters[i % costCenters.length];
  return {
    AccountId: String(20_001 + i),
    Name,
    Gender: i % 2 ? 'F' : 'M',
    Number: `XL${String(400 + i * 7).padStart(4, '0')}`,
    Mobile: String(13_900_000_101 + i),
    Email: `xl${400 + i * 7}@example.com`,
    OrganizationCode,
    OrganizationName,
    CostCenterCode,
    CostCenterName,
  };
});

/**
 * Returns a list so that flatMap can drop accounts without a staff record.
 */
const asColleague = ({ Id, RealName, Gender, Mobile, Email, Staff }: Account): Colleague[] =>
  Staff
    ? [
        {
          AccountId: Id,
          Name: RealName,
          Gender,
          Number: Staff.Number,
          Mobile,
          Email,
          OrganizationCode: Staff.OrganizationCode,
          OrganizationName: Staff.OrganizationName,
          CostCenterCode: Staff.CostCenterCode,
          CostCenterName: Staff.CostCenterName,
        },
      ]
    : [];

/** Everybody on the customer company's staff list. */
export const colleaguesOf = (session: Session): Colleague[] => [
  ...accountsOf(session)
    .filter(({ Numbers }) => Numbers.HrId === company.hrId)
    .flatMap(asColleague),
  ...others,
];

// A staff record has an id of its own beside that of the account.
export const staffIdOf = ({ AccountId }: Colleague): string => `7${AccountId}`;
/**
 * Undoes staffIdOf by cutting its one-character prefix, so both must change together: 720004
 * becomes 20004.
 */
export const accountOfStaff = (id: string): string => id.slice(1);

/** Those whose name, number, mobile or e-mail holds the text. */
export const searchColleagues = (session: Session, text = ''): Colleague[] =>
  colleaguesOf(session).filter(({ Name, Number, Mobile, Email }) =>
    [Name, Number, Mobile, Email].some((field) =>
      field.toLowerCase().includes(text.trim().toLowerCase()),
    ),
  );
