// What the bookings of all products have in common: the form's start, and the order that comes of it.
import { colleaguesOf } from './colleagues.ts';
import { tmcOf } from './company.methods.ts';
import { documentsOf } from './documents.ts';
import type { Call } from './methods.ts';
import { ordersOf, type Traveller } from './orders.ts';

export interface Insurance {
  Id: string;
  Name: string;
  Price: number | string;
  Detail?: string;
}

/** A traveller as the booking form sends him; each product adds what it books for him. */
export interface BookedPassenger {
  ClientId: string;
  Credentials: {
    Name: string;
    Number?: string;
    HideNumber?: string;
    Type?: number;
    TypeName?: string;
    Account?: { Id?: string };
  };
  Mobile?: string;
  Email?: string;
  IllegalPolicy?: string;
  IllegalReason?: string;
  ExpenseType?: string;
  CostCenterCode?: string;
  CostCenterName?: string;
  OrganizationCode?: string;
  OrganizationName?: string;
  OutNumbers?: Record<string, string>;
}

export interface Booking<Passenger extends BookedPassenger> {
  TravelFormId?: string;
  TravelPayType?: number;
  Channel?: string;
  Linkmans?: object[];
  Passengers?: Passenger[];
}

/** Whose ticket it is, on which document: a change names the ticket alone. */
export function holderOf(ticketId: string | undefined, call: Call): BookedPassenger['Credentials'] {
  const ticket = ordersOf(call)
    .flatMap((order) => [...(order.OrderFlightTickets ?? []), ...(order.OrderTrainTickets ?? [])])
    .find(({ Id }) => Id === ticketId);
  const { RealName: Name, Id } = call.account;
  const holder: Partial<Traveller> = ticket?.Passenger ?? { Name };
  const Account = holder.Account ?? { Id };
  const documents = documentsOf(call.session, Account.Id ?? Id);
  return {
    ...documents.find((one) => one.Number === holder.CredentialsNumber),
    Name: holder.Name ?? Name,
    Number: holder.CredentialsNumber,
    HideNumber: holder.HideCredentialsNumber,
    Type: holder.CredentialsType,
    TypeName: holder.CredentialsTypeName,
    Account,
  };
}

/** What the company knows of a traveller. */
function staffOf(accountId: string, Type: string, call: Call) {
  const found = colleaguesOf(call.session).find(({ AccountId }) => AccountId === accountId);
  if (!found) return [];
  const { Name, Number, Mobile, Email } = found;
  const Account = { Id: accountId, Mobile, Email };
  const approver = (Tag: string, Id: string, name: string) => ({
    Tag,
    Type,
    Name: name,
    Account: { Id },
  });
  const Approvers = [approver('1', '20001', '张明轩'), approver('2', '20009', '胡嘉豪')];
  const CredentialStaff = {
    Name,
    Number,
    OutNumber: Number,
    Account,
    Approvers,
    Organization: { Code: found.OrganizationCode, Name: found.OrganizationName },
    CostCenter: { Code: found.CostCenterCode, Name: found.CostCenterName },
  };
  return [{ Account, CredentialStaff, DefaultApprover: Approvers[0] }];
}

const byClient = <T>(passengers: readonly BookedPassenger[], value: T): Record<string, T> =>
  Object.fromEntries(passengers.map(({ ClientId }) => [ClientId, value]));

/** What the form of a company's booking is filled with. `fee`: for each traveller. */
export function formOf<Passenger extends BookedPassenger>(
  { Passengers = [], TravelFormId }: Booking<Passenger>,
  call: Call,
  product: { type: string; fee: number | string; insurances: readonly Insurance[] },
) {
  const accountIds = new Set(
    Passengers.flatMap(({ Credentials }) => Credentials.Account?.Id ?? []),
  );
  return {
    Tmc: tmcOf(call),
    TravelFrom: TravelFormId ? { TravelNumber: `CL${TravelFormId}`, Numbers: [] } : null,
    ExpenseTypes: [
      { Name: '差旅费', Tag: product.type },
      { Name: '培训费' },
      { Name: '其他产品费用', Tag: 'Other' },
    ],
    Staffs: [...accountIds].flatMap((id) => staffOf(id, product.type, call)),
    Insurances: byClient(
      Passengers,
      product.insurances.map((one) => ({ ...one, DetailUrl: `${call.origin}/pages/notice` })),
    ),
    ServiceFees: byClient(Passengers, product.fee),
    PayTypes: { 1: '公司支付', 2: '个人支付' },
    OutNumbers: { 项目编号: ['XM-2301 智能终端', 'XM-2307 云平台', 'XM-2312 华东渠道'] },
    TmcServices: [
      { Id: '2001', Name: '华途商旅服务有限公司' },
      { Id: '2002', Name: '华途商旅华南服务中心' },
    ],
    isSkipApprove: true,
  };
}

/** What the order keeps of its travellers and of who is told. */
export function partsOf<Passenger extends BookedPassenger>({
  Passengers = [],
  Linkmans = [],
  TravelPayType = 1,
  Channel,
}: Booking<Passenger>) {
  return {
    Status: '等待支付',
    StatusName: '等待支付',
    TravelPayType,
    Channel,
    OrderPassengers: Passengers.map(({ Credentials, Mobile, Email }, i) => ({
      Id: String(i + 1),
      Name: Credentials.Name,
      CredentialsNumber: Credentials.Number,
      HideCredentialsNumber: Credentials.HideNumber,
      CredentialsType: Credentials.Type,
      CredentialsTypeName: Credentials.TypeName,
      Account: Credentials.Account,
      Mobile,
      Email,
    })),
    OrderLinkmans: Linkmans,
    OrderNumbers: Object.entries(Passengers[0]?.OutNumbers ?? {}).map(([Name, value]) => ({
      Tag: 'OutNumber',
      Name,
      Number: value,
    })),
    OrderTravels: Passengers.map((one, i) => ({
      Key: `ticket-${i}`,
      CostCenterCode: one.CostCenterCode,
      CostCenterName: one.CostCenterName,
      OrganizationCode: one.OrganizationCode,
      OrganizationName: one.OrganizationName,
      IllegalPolicy: one.IllegalPolicy,
      IllegalReason: one.IllegalReason,
      ExpenseType: one.ExpenseType,
    })),
  };
}

/** The staff never see the fee that their company pays. */
export const showsFee = (payType: number, { account }: Call): boolean =>
  payType !== 1 || !!account.Numbers.AgentId;
