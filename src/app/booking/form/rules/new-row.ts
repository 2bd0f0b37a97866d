import type { InitializeBookReply } from '~/core/company/book-reply';
import { isApproved } from '~/core/company/company-rules';
import { readVariables } from '~/core/helper/variables';
import { OrderTravelType } from '~/core/records/order-enums';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { NotifyLanguage } from '~/booking/form/contacts';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { approverGroups, isApproverOpen } from './approval';
import { withListedType } from './documents';
import { offeredNotices } from './notices';
import { newOutNumbers } from './out-numbers';

/** What the rows of a form are made of. */
export interface RowSource<Entry extends TravellerEntry> {
  readonly profile: BookingProfile<Entry>;
  readonly entries: readonly Entry[];
  readonly reply: InitializeBookReply;
  /** The user books for himself alone. */
  readonly isSelf: boolean;
  readonly hasTravelForms: boolean;
  /** The number of the travel form that the app was started with. */
  readonly startNumber?: string;
}

/** A traveller's row as the form starts with it. */
export function newRow<Entry extends TravellerEntry>(
  entry: Entry,
  source: RowSource<Entry>,
): CombindInfo<Entry> {
  const { profile, entries, reply, isSelf, hasTravelForms, startNumber } = source;
  const { passenger, credential } = entry;
  const records = reply.Staffs.filter(
    ({ Account }) => Account?.Id && Account.Id === passenger.AccountId,
  );
  // One account may work for several companies, which pay and approve apart.
  const chosen = records.find(({ CredentialStaff }) => CredentialStaff?.Id === passenger.Id);
  const known = chosen ?? records[0];
  const isOfCompany = !!passenger.AccountId && passenger.AccountId === reply.Tmc.Account?.Id;
  const staff = (isOfCompany && credential.Staff) || known?.CredentialStaff;
  const ticket = profile.ticketOf?.(entry);
  const breaksPolicy = profile.rulesOf(entry).length > 0;
  const hasDocument = !!(credential.Number || credential.Name);
  const document = hasDocument ? withListedType(credential, profile) : undefined;
  return {
    ...profile.extras?.(entry),
    id: entry.id,
    modal: entry,
    vmCredential: document,
    credentials: document ? [document] : [],
    credentialStaff: staff,
    ...offeredNotices(entry, staff, ticket),
    credentialStaffApprovers: approverGroups(staff?.Approvers),
    isShowApproveNode: isApproved(reply.Tmc, profile.product, breaksPolicy),
    isAllowSelectApprove:
      !ticket &&
      isApproverOpen({
        type: reply.Tmc[`${profile.product}ApprovalType`],
        staff,
        isOffStaffList: !profile.approvesOutsiders && passenger.isNotWhiteList,
        breaksPolicy,
      }),
    appovalStaff: known?.DefaultApprover,
    isSkipApprove: false,
    notifyLanguage: noticeLanguage(readVariables(ticket?.Passenger?.Variables)['MessageLang']),
    organization: {
      Code: staff?.Organization?.Code || passenger.OrganizationCode,
      Name: staff?.Organization?.Name || passenger.OrganizationName,
    },
    isOtherOrganization: false,
    costCenter: {
      code: staff?.CostCenter?.Code || passenger.CostCenterCode,
      name: staff?.CostCenter?.Name || passenger.CostCenterName,
    },
    isOtherCostCenter: false,
    isOtherIllegalReason: false,
    expenseType: reply.ExpenseTypes[0]?.Name,
    travelType: OrderTravelType.Business,
    tmcOutNumberInfos: newOutNumbers({
      reply,
      entries,
      traveller: entry,
      staff,
      isRequiryHeld: isSelf && !ticket,
      isFormOpen: profile.typesNumbers,
      hasTravelForms,
      startNumber: profile.isStartFormFirst ? startNumber : '',
    }),
    ...offeredInsurances(entry, reply, profile),
    addContacts: [],
    isShowGroupedInfo: false,
    isShowTravelDetail: true,
  };
}

const noticeLanguage = (given: unknown): NotifyLanguage => (given === 'en' ? 'en' : 'cn');

/** The insurances on offer, with the one that the company wants chosen. */
export function offeredInsurances<Entry extends TravellerEntry>(
  entry: Entry,
  { Insurances, Tmc }: InitializeBookReply,
  { forcedInsurance, ticketOf }: BookingProfile<Entry>,
): Pick<CombindInfo, 'insuranceProducts' | 'selectedInsuranceProductId'> {
  const { id, passenger } = entry;
  const products = Insurances[id] ?? [];
  const { id: wanted, isFixed = false } = forcedInsurance?.(passenger.Policy ?? {}, Tmc) ?? {};
  const forced = wanted
    ? products.find(({ Id }) => String(Id) === String(wanted))
    : isFixed && products[0];
  return {
    insuranceProducts: products.map((insuranceResult) => ({ insuranceResult, disabled: isFixed })),
    // A change orders none.
    selectedInsuranceProductId: forced && !ticketOf?.(entry) ? forced.Id : undefined,
  };
}

/** The same once another provider makes the offers: what was chosen waits while he doesn't have it. */
export function renewedInsurances<Entry extends TravellerEntry>(
  row: CombindInfo<Entry>,
  reply: InitializeBookReply,
  profile: BookingProfile<Entry>,
): ReturnType<typeof offeredInsurances> {
  const offer = offeredInsurances(row.modal, reply, profile);
  const chosen = row.selectedInsuranceProductId;
  const isFixed = offer.insuranceProducts.some(({ disabled }) => disabled);
  const isOffered = offer.insuranceProducts.some((one) => one.insuranceResult.Id === chosen);
  return isFixed && !isOffered ? offer : { ...offer, selectedInsuranceProductId: chosen };
}
