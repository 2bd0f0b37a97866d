/*
 * Supplies the record of the company that a caller belongs to or books for, and the lists around
 * it: departments, cost centres, colleagues and an agent's customers. An agent searches the
 * customers, asks for the companies of one and selects one of these; the choice is written into
 * the account's Numbers, where tmcOf finds it on later calls. Customers are generated once at load
 * and their companies are worked out again on each request, so the ids must follow from the
 * customer alone.
 */
import { companyPoints } from './hotels.ts';
import { branchWithForms, company } from './accounts.ts';
import { costCenters, departments, searchColleagues } from './colleagues.ts';
import { type Call, type Methods, Refusal, type Visit } from './methods.ts';

/**
 * Turns 'A B' into { A: value, B: value }. Names are parted by exactly one space.
 */
const flags = (names: string, value: boolean) =>
  Object.fromEntries(names.split(' ').map((name) => [name, value]));

/** The customer company's record: what its staff may do and who pays. */
const tmc = {
  Id: company.tmcId,
  Name: '星澜科技（上海）有限公司',
  Code: 'XLKJ',
  Account: { Id: company.administratorId },
  GroupCompany: { Id: companyPoints.group, Name: '星澜集团' },
  Hotline: '400-000-1218',
  Telephone: '021-60001218',
  // Approval: 3 always asks an approver, 5 only out of policy. Pay: 1 company, 2 the traveller.
  FlightApprovalType: 5,
  HotelApprovalType: 5,
  TrainApprovalType: 2,
  InternationalHotelApprovalType: 3,
  FlightPayType: 1,
  HotelPayType: 1,
  TrainPayType: 1,
  InternationalHotelPayType: 1,
  FlightOrderType: 'Business,Person',
  HotelOrderPayType: 'Company,Person',
  HotelSelfPayAmount: '1',
  ...flags('IsNeedIllegalReason IsAllowCustomReason AllowAddingNonTmcUser', true),
  ...flags('IsShowServiceFee MandatoryBuyInsurance TrainMandatoryBuyInsurance', false),
  ...flags('TrainIsForbidAutoIssue TrainIsBindNumber', false),
  TrainExchangeOnlineFee: 0,
  OutNumberNameArray: ['项目编号', 'TravelNumber'],
  OutNumberRequiryNameArray: [],
  GetTravelUrl: '',
  CheckTravelUrl: '',
  Variables: JSON.stringify({ GetTravelUrl: '', CheckPolicyUrl: '' }),
};

/** The companies that the travel company's agents book for: 45 customers with up to three each. */
const customers = Array.from({ length: 45 }, (_, i) => {
  // The three lists have 9, 5 and 4 entries, so a combination would first repeat after 180
  // customers. For i = 1 the result is id 3002, 杭州云启生物集团.
  const place = '上海 杭州 苏州 南京 深圳 广州 成都 武汉 西安'.split(' ')[i % 9];
  const brand = '远航 云启 恒信 明德 瑞丰'.split(' ')[i % 5];
  const trade = '机械 生物 软件 贸易'.split(' ')[i % 4];
  return { Id: String(3001 + i), Name: i ? `${place}${brand}${trade}集团` : '星澜科技集团' };
});

/**
 * The customer's id decides how many companies there are: 3001 % 3 is 1, so 3001 has two, 4001 and
 * 4101. Steps of 100 keep the ids apart as long as there are no more than 100 customers.
 */
const companiesOf = ({ Id, Name }: (typeof customers)[number]) =>
  ['总部', '华东分公司', '华南分公司'].slice(0, 1 + (Number(Id) % 3)).map((branch, i) => ({
    Id: String(Number(Id) + 1000 + i * 100),
    Name: `${Name}${branch}`,
    Code: `${Id}-${i + 1}`,
  }));

const customer = (id: string) => {
  const found = customers.find(({ Id }) => Id === id);
  if (!found) throw new Refusal('客户不存在');
  return found;
};

/**
 * The index starts at 0: page 2 of 45 entries is slice(40, 60) and holds the last five. A page
 * past the end is empty.
 */
const page = <T>(list: T[], index = 0, size = 20): T[] =>
  list.slice(index * size, (index + 1) * size);

/** The company of who calls, or the one that an agent books for. */
export function tmcOf({ account }: Call) {
  // A caller without a TmcId gets the company's own record, and that is the shared object itself,
  // so it must not be changed.
  const { TmcId } = account.Numbers;
  if (!TmcId || TmcId === tmc.Id) return tmc;
  // Tested before customer(), which refuses every id outside 3001 to 3045.
  if (TmcId === branchWithForms) {
    const GetTravelUrl = 'https://travel.example.com/?IsShowBeforeApproval=true';
    return { ...tmc, Id: TmcId, Name: '星澜科技（苏州）有限公司', Code: 'XLSZ', GetTravelUrl };
  }
  // Only identity and name differ; approval, payment and the other settings are those of tmc.
  return { ...tmc, Id: TmcId, Name: customer(TmcId).Name, Code: TmcId };
}

export const open: Methods<Visit> = {
  /** No dictionary here: the text comes back marked, so that one sees what went through. */
  'TmcApiHomeUrl-Translate-Translate': (data: { Content: string[] }) => ({
    Content: data.Content.map((text) => (/[\u4e00-\u9fa5]/.test(text) ? `[en] ${text}` : text)),
  }),

  'TmcApiHomeUrl-Home-Tourist': () => ({ TouristTmcId: '3900', TouristMmsId: '7001' }),

  'TmcApiHomeUrl-Home-Agent': (_: unknown, { origin }) => ({
    LogoUrl: `${origin}/pictures/logo.svg`,
    HotelLogoUrl: `${origin}/pictures/logo.svg`,
    HasFlightDynamic: true,
    HasShop: true,
  }),
};

/**
 * The cost centre search looks at code and name joined, so both 'CB1002' and '研发' find
 * CB1002-研发费用.
 */
export const methods: Methods = {
  'TmcApiHomeUrl-Tmc-GetTmc': (_: unknown, call) => tmcOf(call),

  'TmcApiHomeUrl-Home-GetRegionType': () =>
    flags(
      'HasFlight HasInternationalFlight HasHotel HasInternationalHotel HasTrain HasCar HasRentalCar HasGP',
      true,
    ),

  'TmcApiHomeUrl-Agent-QueryTmc': (data: { Name?: string; PageIndex?: number }) =>
    page(
      customers.filter(({ Name }) => Name.includes(data.Name ?? '')),
      data.PageIndex,
    ),

  'TmcApiHomeUrl-Agent-SelectTmc': (data: { TmcId: string }) => companiesOf(customer(data.TmcId)),

  'TmcApiHomeUrl-Agent-SelectTmcCompay': (
    data: { TmcCompanyId: string; TmcId: string },
    { account },
  ) => {
    if (!account.Numbers.AgentId) throw new Refusal('没有权限', 'NOAUTHORIZE');
    // Searching only this customer's companies keeps the pair consistent: 4001 is accepted with
    // customer 3001 and refused with 3002.
    const chosen = companiesOf(customer(data.TmcId)).find(({ Id }) => Id === data.TmcCompanyId);
    if (!chosen) throw new Refusal('公司不存在');
    const Numbers = { TmcId: data.TmcId, TmcCompanyId: chosen.Id };
    // Merging in place leaves the other Numbers alone. AgentId among them survives, so the agent
    // can choose again later.
    Object.assign(account.Numbers, Numbers);
    return { Numbers };
  },

  'TmcApiHomeUrl-Agent-GetBanners': (_: unknown, { origin }) =>
    [
      { Name: '春季差旅早订计划', path: 'tmc-flight-search' },
      { Name: '协议酒店上新', path: 'tmc-hotel-search' },
      { Name: '绿色出行月', path: 'tmc-train-search' },
    ].map(({ Name, path }, i) => ({
      Name,
      ImageUrl: `${origin}/pictures/banner/${i}.svg`,
      Url: { path },
    })),

  'TmcApiHomeUrl-Tmc-GetOrganizations': () => departments.map(withParents),

  'TmcApiHomeUrl-Tmc-GetCostCenters': (data: { Name?: string }) =>
    costCenters
      .map(({ Code, Name }) => ({ Text: `${Code}-${Name}`, Value: Code }))
      .filter(({ Text }) => Text.includes(data?.Name ?? '')),

  'TmcApiHomeUrl-Staff-SearchLinkman': (data: { Name?: string }, { session }) =>
    searchColleagues(session, data.Name).map(({ Name, Email, Mobile, AccountId }) => ({
      Text: Name,
      Value: `${Email}|${Mobile}|${AccountId}`,
    })),

  'TmcApiHomeUrl-Staff-SearchApprovals': (
    data: { Name?: string; PageIndex?: number; PageSize?: number },
    { session },
  ) =>
    page(searchColleagues(session, data.Name), data.PageIndex, data.PageSize).map(
      ({ Name, Email, Number, AccountId }) => ({
        Text: `${Name}|${Email}|${Number}`,
        Value: AccountId,
      }),
    ),
};

interface Department {
  Id: string;
  Code: string;
  Name: string;
  Parent?: Department;
}

/**
 * Nests the whole chain upwards: 平台研发部 holds 研发中心, which holds 星澜科技. The top department's empty
 * ParentId matches no Id and ends the recursion, so the table must not contain a loop. ParentId
 * itself is left out of the result.
 */
function withParents({ ParentId, ...own }: (typeof departments)[number]): Department {
  const parent = departments.find(({ Id }) => Id === ParentId);
  return parent ? { ...own, Parent: withParents(parent) } : own;
}
