import type { TmcEntity } from '~/core/company/company.records';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { OrderTravelPayType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { brokenRulesOf } from '~/flight-book/rules/chosen-flight';
import { chosenInsurance } from '~/flight-book/rules/flight-price';
import { flightPart } from '~/flight-book/rules/flight-requests';
import type { CombindInfo } from '~/travellers/booking-form/combind-info';
import type { AddContactEntity } from '~/travellers/booking-form/contacts';
import { accountOf, emailsOf, mobilesOf } from './order-gaps';

/** The form as it is sent. */
export interface OrderForm {
  rows: readonly CombindInfo[];
  contacts: readonly AddContactEntity[];
  tmc: TmcEntity;
  payType: OrderTravelPayType;
  /** The chosen provider's `Id`. */
  AgentId?: string;
  /** Only saved: an agent has it issued later. */
  isSaved: boolean;
  /** Who books for himself gives both flights of a round trip the same numbers. */
  isOwnRoundTrip: boolean;
}

export function orderRequest(form: OrderForm): BookDto {
  const { contacts, AgentId, isSaved } = form;
  return {
    IsFromOffline: isSaved,
    IsForbidAutoIssue: isSaved,
    ...(AgentId && { AgentId }),
    ...(contacts.length && {
      Linkmans: contacts.map(({ accountId: Id, name: Name, mobile, email, notifyLanguage }) => ({
        Id,
        Name,
        ...(email && { Email: email }),
        ...(mobile && { Mobile: mobile }),
        MessageLang: notifyLanguage ?? '',
      })),
    }),
    Passengers: withNumbers(form),
  };
}

/** The company's numbers go with the first flight of each account. */
function withNumbers(form: OrderForm): PassengerDto[] {
  const { rows, tmc, isOwnRoundTrip } = form;
  const numbered = new Set<string>();
  const passengers = rows.map((row) => {
    const account = accountOf(row, tmc);
    const OutNumbers = numbered.has(account) ? undefined : numbersOf(row);
    if (OutNumbers) numbered.add(account);
    return { ...passengerOf(row, form), ...(OutNumbers && { OutNumbers }) };
  });
  const OutNumbers = isOwnRoundTrip && passengers.find((one) => one.OutNumbers)?.OutNumbers;
  return OutNumbers ? passengers.map((one) => ({ ...one, OutNumbers })) : passengers;
}

function numbersOf({ tmcOutNumberInfos }: CombindInfo): Record<string, string> | undefined {
  const filled = tmcOutNumberInfos.filter(({ value }) => value);
  return filled.length
    ? Object.fromEntries(filled.map(({ key, value }) => [key, value!]))
    : undefined;
}

function passengerOf(row: CombindInfo, { tmc, payType }: OrderForm): PassengerDto {
  const { modal, appovalStaff: approver, otherOrganizationName, organization, costCenter } = row;
  const isApproverChosen = row.isAllowSelectApprove && !row.isSkipApprove;
  return {
    ClientId: accountOf(row, tmc),
    ApprovalId: (isApproverChosen && (approver?.AccountId || approver?.Account?.Id)) || '0',
    MessageLang: row.notifyLanguage ?? '',
    CardName: '',
    CardNumber: '',
    TicketNum: '',
    Credentials: documentOf(row),
    IllegalPolicy: brokenRulesOf(modal).join(),
    Mobile: mobilesOf(row),
    Email: emailsOf(row),
    ExpenseType: row.expenseType,
    IllegalReason: row.otherIllegalReason || row.illegalReason || '',
    CostCenterCode: row.otherCostCenterCode || costCenter?.code || '',
    CostCenterName: row.otherCostCenterName || costCenter?.name || '',
    OrganizationName: otherOrganizationName || organization?.Name,
    OrganizationCode: (!otherOrganizationName && organization?.Code) || '',
    TravelType: row.travelType,
    TravelPayType: payType,
    IsSkipApprove: !!row.isSkipApprove,
    Policy: modal.passenger.Policy,
    ...flightPart(modal, chosenInsurance(row)),
  };
}

/** The document that he travels on, under the account that the company knows him by. */
function documentOf({ vmCredential, credentialStaff }: CombindInfo): CredentialsEntity {
  const { Account } = credentialStaff ?? {};
  const isKnown = Account?.Id && Account.Id !== '0';
  return { ...vmCredential, Account: isKnown ? Account : vmCredential?.Account };
}
