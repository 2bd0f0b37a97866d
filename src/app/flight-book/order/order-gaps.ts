import type { TmcEntity } from '~/core/company/company.records';
import type { OrderTravelPayType } from '~/core/records/enums';
import type { AddContactEntity } from '~/travellers/booking-form/contacts';
import type { CombindInfo } from '~/travellers/booking-form/combind-info';
import { brokenRulesOf } from '~/flight-book/rules/chosen-flight';
import { flightPart } from '~/flight-book/rules/flight-requests';

/** What the checks of an order look at beside the travellers. */
export interface GapContext {
  tmc: TmcEntity;
  payType?: OrderTravelPayType;
  /** Ways to pay are on offer. */
  hasPayTypes: boolean;
  /** Ends the text about a missing number of the company's own. */
  requiredTip: string;
}

/** Why an order cannot be sent. */
export type Gap =
  | {
      kind: 'field';
      row: CombindInfo;
      text: string;
      /** The attribute that marks the field on the screen. */
      marker?: string;
      /** The part of the form that may hide it. */
      fold?: 'isShowCredentialDetail' | 'isShowTravelDetail';
    }
  /** No way to pay is on offer. */
  | { kind: 'pay' }
  /** Flight or fare are gone. */
  | { kind: 'flight' };

const isNoticeLanguage = (language = ''): boolean => ['', 'cn', 'en'].includes(language);

/** The first thing that is missing, in the order in which travellers and fields are shown. */
export function firstGap(rows: readonly CombindInfo[], context: GapContext): Gap | undefined {
  const accounts = new Set<string>();
  for (const row of rows) {
    const account = accountOf(row, context.tmc);
    const gap = gapOf(row, context, accounts.has(account));
    if (gap) return gap;
    accounts.add(account);
  }
  return undefined;
}

/** The account that a traveller is booked under. */
export const accountOf = ({ modal }: CombindInfo, tmc: TmcEntity): string =>
  modal.passenger.AccountId || tmc.Account?.Id || '';

function gapOf(row: CombindInfo, context: GapContext, isFurther: boolean): Gap | undefined {
  const { tmc, payType, hasPayTypes, requiredTip } = context;
  const { vmCredential: document } = row;
  const isStaff = !row.modal.isNotWhitelist;
  const field = (text: string, rest: Partial<Gap & { kind: 'field' }> = {}): Gap => ({
    kind: 'field',
    row,
    text,
    ...rest,
  });

  if (row.isAllowSelectApprove && row.isShowGroupedInfo && !row.isSkipApprove && !row.appovalStaff)
    return field('审批人', { marker: 'approverid', fold: 'isShowTravelDetail' });
  if (!isNoticeLanguage(row.notifyLanguage))
    return field('通知语言', { marker: 'notifyLanguageid' });
  if (!document?.Type) return field('证件类型', { marker: 'credentialcompid' });
  if (!document.Number) return field('证件号', { marker: 'credentialcompid' });
  const needsReason = isStaff && tmc.IsNeedIllegalReason && brokenRulesOf(row.modal).length;
  if (needsReason && !row.otherIllegalReason && !row.illegalReason)
    return field('超标原因', { marker: 'illegalReasonsid', fold: 'isShowTravelDetail' });
  if (!mobilesOf(row)) {
    return field('手机号', { marker: 'othermobileid', fold: 'isShowCredentialDetail' });
  }
  const number = row.tmcOutNumberInfos.find(({ required, value }) => required && !value);
  if (number && isStaff && !isFurther) {
    const text = number.label + requiredTip;
    return field(text, { marker: 'outnumberid', fold: 'isShowTravelDetail' });
  }
  if (!row.travelType) return field('出差类型');
  if (!payType) {
    return hasPayTypes ? field('支付方式', { marker: 'orderTravelPayTypeid' }) : { kind: 'pay' };
  }
  return flightPart(row.modal) ? undefined : { kind: 'flight' };
}

const joined = (ticked: readonly string[], typed?: string): string =>
  [...ticked, typed].filter(Boolean).join();

export const mobilesOf = (row: CombindInfo): string =>
  joined(
    row.credentialStaffMobiles.filter(({ checked }) => checked).map(({ mobile }) => mobile),
    row.credentialStaffOtherMobile,
  );

export const emailsOf = (row: CombindInfo): string =>
  joined(
    row.credentialStaffEmails.filter(({ checked }) => checked).map(({ email }) => email),
    row.credentialStaffOtherEmail,
  );

/** What is wrong with the contacts; empty when nothing is. */
export function contactGap(contacts: readonly AddContactEntity[]): string {
  for (const [i, contact] of contacts.entries()) {
    const { accountId, mobile, email, notifyLanguage, name } = contact;
    const missing = !accountId
      ? ''
      : !mobile && !email
        ? 'Mobile'
        : !isNoticeLanguage(notifyLanguage)
          ? '通知语言'
          : !name
            ? 'Name'
            : undefined;
    if (missing !== undefined) return `第${i + 1}个联系人信息${missing}不能为空`;
  }
  return '';
}
