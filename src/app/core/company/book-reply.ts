import type { Amount } from '~/core/helper/money';
import type { AccountEntity, Approver, StaffEntity } from '~/core/records/people';
import type { TmcEntity } from './company.records';

export interface InsuranceProduct {
  Id: string;
  Name: string;
  Price: Amount;
  /** Text with line breaks. */
  Detail?: string;
  DetailUrl?: string;
}

/** An insurance that shares its `Id` with another, or has none, would stand for what nobody chose. */
export const insurancesOnOffer = (
  insurances: readonly InsuranceProduct[] | null | undefined,
): InsuranceProduct[] =>
  (insurances ?? []).filter(
    ({ Id }) => Id && insurances!.filter((other) => other.Id === Id).length === 1,
  );

/** The company's word on a traveller: who he is there and who approves his journeys. */
export interface BookStaff {
  Account?: AccountEntity;
  CredentialStaff?: StaffEntity;
  DefaultApprover?: Approver;
}

/** What a booking form is filled with, for every corporate product. */
export interface InitializeBookReply {
  Tmc: TmcEntity;
  IllegalReasons: string[];
  ExpenseTypes: { Name: string; Tag?: string }[];
  Staffs: BookStaff[];
  /** The products on offer, by the id of the traveller's book info. */
  Insurances: Record<string, InsuranceProduct[]>;
  /** The fee by the id of the traveller's book info. */
  ServiceFees: Record<string, Amount>;
  /** Names by `OrderTravelPayType`. */
  PayTypes?: Record<string, string>;
  /** The travel form of the booking. */
  TravelFrom?: { TravelNumber?: string; Numbers?: { Name: string; Code: string }[] } | null;
  /** Choices by the name of the company's number. */
  OutNumbers?: Record<string, string[]>;
  /** From when to when an arrival needs a card, by the id of the guest's book info. */
  RoomPlans?: {
    PassengerClientId?: string;
    GuaranteeStartTime?: string;
    GuaranteeEndTime?: string;
  }[];
  TmcServices?: { Id: string; Name: string }[];
  isSkipApprove?: boolean;
}

/** What placing an order answers. */
export interface BookReply {
  /** "0": no order was made. */
  TradeNo: string;
  HasTasks?: boolean;
  IsCheckPay?: boolean;
  Message?: string;
}

/**
 * The reply with nothing missing, and with the expense types of one product only. An empty one counts as
 * a failure: nothing can be booked by it.
 */
export function completeBookReply(
  reply: Partial<InitializeBookReply> | null,
  tag: string,
): InitializeBookReply {
  if (!reply) throw '初始化失败';
  return {
    ...reply,
    Tmc: reply.Tmc ?? {},
    IllegalReasons: reply.IllegalReasons ?? [],
    Insurances: Object.fromEntries(
      Object.entries(reply.Insurances ?? {}).map(([id, all]) => [id, insurancesOnOffer(all)]),
    ),
    ServiceFees: reply.ServiceFees ?? {},
    ExpenseTypes: (reply.ExpenseTypes ?? []).filter(({ Tag }) => !Tag || Tag.toLowerCase() === tag),
    Staffs: (reply.Staffs ?? []).map((staff) => ({ CredentialStaff: { ...staff }, ...staff })),
  };
}
