import type { TmcEntity } from '~/core/company/company.records';
import type { ApprovedProduct } from '~/core/company/company-rules';
import { IdNumberHelper } from '~/core/records/id-number';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { BookedProduct, OrderRow } from './booked-product';
import type { CombindInfo } from '~/booking/form/combind-info';
import { AddContactEntity, notifyLanguages } from '~/booking/form/contacts';
import { isApproverDue } from '~/booking/form/rules/named-approvers';
import type { FieldMarker } from '~/widgets/booking/point-to-field';

/** What the checks of an order look at beside the travellers. */
export interface GapContext<Entry extends TravellerEntry = TravellerEntry> {
  tmc: TmcEntity;
  payType?: OrderTravelPayType;
  /** Ways to pay are on offer. */
  hasPayTypes: boolean;
  readonly product: Pick<BookedProduct<Entry>, 'profile' | 'earlyGap' | 'gap'>;
  /** The traveller has to tell why he breaks the policy. */
  readonly isReasonDue: (row: CombindInfo<Entry>) => boolean;
  /** Ends the text about a missing number of the company's own. */
  requiredTip: string;
}

/** A field that has to be filled in. */
export interface FieldGap<Entry extends TravellerEntry = TravellerEntry> {
  kind: 'field';
  row: CombindInfo<Entry>;
  text: string;
  /** Where it stands on the screen. */
  marker?: FieldMarker;
  /** The part of the form that may hide it. */
  fold?: 'isShowCredentialDetail' | 'isShowTravelDetail';
}

/** The order's ways to pay. */
export const payMarker: FieldMarker = {
  attribute: 'orderTravelPayTypeid',
  id: 'orderTravelPayTypeid',
};

/** The approver of a whole booking. */
export const approverMarker: FieldMarker = { attribute: 'approverid', id: 'approverid' };

/** Why an order cannot be sent: a field, no way to pay on offer, or what the product says. */
export type Gap<Entry extends TravellerEntry = TravellerEntry> =
  | FieldGap<Entry>
  | { kind: 'pay' }
  /** The text says all; it may lead to a field. */
  | ({ kind: 'product'; text: string } & Partial<Pick<FieldGap<Entry>, 'row' | 'marker' | 'fold'>>);

const isNotifyLanguage = (language: string = ''): boolean =>
  notifyLanguages.some(({ value }) => value === language);

/** The first thing that is missing, in the order in which travellers and fields are shown. */
export function firstGap<Entry extends TravellerEntry>(
  rows: readonly OrderRow<Entry>[],
  context: GapContext<Entry>,
): Gap<Entry> | undefined {
  const accounts = new Set<string | undefined>();
  for (const one of rows) {
    const { ClientId } = one.passenger;
    const isFurther = accounts.has(ClientId) && !!context.product.profile.shared.tmcOutNumberInfos;
    const gap = gapOf(one, rows, context, isFurther);
    if (gap) return gap;
    accounts.add(ClientId);
  }
  return undefined;
}

/** `isFurther`: the company's numbers are sent with an earlier row of the same account. */
function gapOf<Entry extends TravellerEntry>(
  { row, passenger }: OrderRow<Entry>,
  rows: readonly OrderRow<Entry>[],
  { tmc, payType, hasPayTypes, requiredTip, product, isReasonDue }: GapContext<Entry>,
  isFurther: boolean,
): Gap<Entry> | undefined {
  const isStaff = !row.modal.isNotWhitelist;
  const { profile } = product;
  const { document = 'credentialcompid', mobiles = 'othermobileid' } = profile.markers ?? {};
  const field = (text: string, attribute?: string, fold?: FieldGap['fold']): FieldGap<Entry> => ({
    kind: 'field',
    row,
    text,
    marker: attribute ? { attribute, id: row.id } : undefined,
    fold,
  });

  if (isApproverDue(row, profile)) {
    return profile.shared.appovalStaff === 'booking'
      ? { ...field('审批人'), marker: approverMarker }
      : field('审批人', 'approverid', 'isShowTravelDetail');
  }
  const early = product.earlyGap?.({ row, passenger }, rows);
  if (early) return early;
  if (!isNotifyLanguage(row.notifyLanguage)) return field('通知语言', 'notifyLanguageid');
  if (!passenger.Credentials?.Type) return field('证件类型', document);
  if (!passenger.Credentials.Number) return field('证件号', document);

  const isChange = !!profile.ticketOf?.(row.modal); // its reason was told before
  if (tmc.IsNeedIllegalReason && !isChange && isReasonDue(row) && !passenger.IllegalReason)
    return field('超标原因', 'illegalReasonsid', 'isShowTravelDetail');
  if (!passenger.Mobile) {
    const isListed = row.credentialStaffMobiles.length > 0;
    return field('手机号', isListed ? mobiles : 'othermobileid', 'isShowCredentialDetail');
  }

  const number = row.tmcOutNumberInfos.find(({ required, value }) => required && !value);
  if (number && isStaff && !isFurther)
    return field(number.label + requiredTip, 'outnumberid', 'isShowTravelDetail');

  if (!passenger.TravelType) return field('出差类型');
  if (!payType) return hasPayTypes ? { ...field('支付方式'), marker: payMarker } : { kind: 'pay' };
  return product.gap({ row, passenger }, rows);
}

/**
 * What the user is told; a traveller without a document number is sent to his documents. Flights
 * leave English to the page's translation.
 */
export function gapText(gap: Gap, isEn = false, product?: ApprovedProduct): string {
  if (gap.kind === 'product') return gap.text;
  if (gap.kind === 'pay') {
    return isEn
      ? 'Payment method is not set, please contact customer service.'
      : '没有可选择的支付方式或支付方式已经被关闭，请联系客服。';
  }
  const { row, text } = gap;
  const { Number, Name = '', Surname = '', Givenname = '' } = row.vmCredential ?? {};
  if (!Number) return '请您先维护证件信息';
  const hidden = IdNumberHelper.hiddenNumberOf(row.vmCredential!);
  if (!isEn || product === 'Flight') return `${Name} 【${hidden}】 ${text} 信息不能为空`;
  const name = row.credentialStaff?.Name || Surname + Givenname;
  return `${name} 【${hidden}】 ${text} Information cannot be empty`;
}

/** Two people who would be reached by the same mobile; one traveller may book several times. */
export function repeatedMobile<Entry extends TravellerEntry>(
  { row, passenger }: OrderRow<Entry>,
  rows: readonly OrderRow<Entry>[],
): Gap<Entry> | undefined {
  const mobiles = (passenger.Mobile ?? '').split(',').filter(Boolean);
  const person = personOf(row);
  const other = rows.find(
    (one) =>
      personOf(one.row) !== person &&
      one.passenger.Mobile?.split(',').some((mobile) => mobiles.includes(mobile)),
  )?.row;
  if (!other) return undefined;
  const name = (one: CombindInfo) => one.vmCredential?.Name ?? '';
  const isTyped = mobiles.includes(other.credentialStaffOtherMobile?.trim() ?? '');
  return {
    kind: 'product',
    text: `${name(row)}与${name(other)}手机号重复！`,
    row: other,
    marker: { attribute: isTyped ? 'othermobileid' : 'contactmobileid', id: other.id },
    fold: 'isShowCredentialDetail',
  };
}

/** Who is not on the staff list may stand under an account that others share. */
const personOf = ({ modal: { passenger } }: CombindInfo): string => {
  const { AccountId, Id, isNotWhiteList } = passenger;
  return (isNotWhiteList ? Id || AccountId : AccountId || Id) ?? '';
};

/** What the user is told of the first contact that lacks something; empty when none does. */
export function contactGap(contacts: readonly AddContactEntity[]): string {
  for (const [i, contact] of contacts.entries()) {
    const missing = missingIn(contact);
    if (missing !== undefined) return `第${i + 1}个联系人信息${missing}不能为空`;
  }
  return '';
}

function missingIn(contact: AddContactEntity): string | undefined {
  if (!contact.accountId) return '';
  if (!contact.mobile && !contact.email) return 'Mobile';
  if (!isNotifyLanguage(contact.notifyLanguage)) return '通知语言';
  return contact.name ? undefined : 'Name';
}
