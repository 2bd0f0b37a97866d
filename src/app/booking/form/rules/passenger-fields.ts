import { withNumberData } from '~/core/member/traveller-rules';
import type { PassengerDto } from '~/core/records/booking';
import type { CombindInfo, TmcOutNumberInfo } from '~/booking/form/combind-info';
import { isKept, type TravellerEntry, withAccount } from '~/booking/traveller-entry';

type Row = CombindInfo<TravellerEntry>;

const joined = (ticked: readonly string[], typed = ''): string =>
  [...ticked, typed.trim()].filter(Boolean).join();

export const mobilesOf = (row: Row): string =>
  joined(
    row.credentialStaffMobiles.filter(({ checked }) => checked).map(({ mobile }) => mobile),
    row.credentialStaffOtherMobile,
  );

export const emailsOf = (row: Row): string =>
  joined(
    row.credentialStaffEmails.filter(({ checked }) => checked).map(({ email }) => email),
    row.credentialStaffOtherEmail,
  );

/** Why the traveller books out of policy, as he chose or typed it. */
export const reasonOf = (row: Row): string =>
  (row.isOtherIllegalReason && row.otherIllegalReason?.trim()) || row.illegalReason || '';

/** What the form tells of a traveller, as the order carries it. What is booked is the product's. */
export function passengerFields(row: Row): PassengerDto {
  const { appovalStaff: approver } = row;
  const isApproverNamed = row.isAllowSelectApprove && !row.isSkipApprove;
  return {
    Credentials: documentOf(row),
    travelNumber: row.modal.passenger.travelNumber,
    Mobile: mobilesOf(row),
    Email: emailsOf(row),
    MessageLang: row.notifyLanguage,
    ApprovalId: (isApproverNamed && (approver?.AccountId || approver?.Account?.Id)) || '0',
    IsSkipApprove: row.isSkipApprove,
    IllegalReason: reasonOf(row),
    ExpenseType: row.expenseType,
    TravelType: row.travelType,
    ...costCenterOf(row),
    ...organizationOf(row),
  };
}

/**
 * The document that he travels on, under the account that the company knows him by. Stored identity cards
 * may name no gender, or a wrong one.
 */
function documentOf({ vmCredential: credential = {}, credentialStaff, modal }: Row) {
  const { Account } = credentialStaff ?? {};
  const document = withNumberData(withAccount({ ...modal, credential }));
  return isKept(Account?.Id) ? { ...document, Account } : document;
}

function costCenterOf(row: Row): Pick<PassengerDto, 'CostCenterCode' | 'CostCenterName'> {
  const code = row.isOtherCostCenter && row.otherCostCenterCode?.trim();
  const name = row.isOtherCostCenter && row.otherCostCenterName?.trim();
  return {
    CostCenterCode: code || (row.costCenter.code ?? ''),
    CostCenterName: name || (row.costCenter.name ?? ''),
  };
}

function organizationOf(row: Row): Pick<PassengerDto, 'OrganizationCode' | 'OrganizationName'> {
  const Name = row.isOtherOrganization && row.otherOrganizationName?.trim();
  const { Code, Name: chosen } = row.organization;
  return Name
    ? { OrganizationCode: '', OrganizationName: Name }
    : { OrganizationCode: Code ?? '', OrganizationName: chosen ?? '' };
}

/** The company's numbers by name; nothing when none is filled in. */
export function outNumbersOf(
  numbers: readonly TmcOutNumberInfo[],
): Record<string, string> | undefined {
  const filled = numbers.flatMap(({ key, value }) => (value ? [[key, value] as const] : []));
  return filled.length ? Object.fromEntries(filled) : undefined;
}
