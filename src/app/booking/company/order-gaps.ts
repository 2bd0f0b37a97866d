import type { TmcEntity } from '~/core/company/company.records';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { BookedProduct, OrderRow } from './booked-product';
import type { CombindInfo } from '~/booking/form/combind-info';
import { AddContactEntity, notifyLanguages } from '~/booking/form/contacts';
import type { FieldMarker } from '~/widgets/booking/point-to-field';

/** What the checks of an order look at beside the travellers. */
export interface GapContext<Entry extends TravellerEntry = TravellerEntry> {
  tmc: TmcEntity;
  payType?: OrderTravelPayType;
  /** Ways to pay are on offer. */
  hasPayTypes: boolean;
  readonly product: Pick<BookedProduct<Entry>, 'profile' | 'gap'>;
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

/** Why an order cannot be sent: a field, no way to pay on offer, or what the product says. */
export type Gap<Entry extends TravellerEntry = TravellerEntry> =
  FieldGap<Entry> | { kind: 'pay' } | { kind: 'product'; text: string };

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
    const gap = gapOf(one, context, accounts.has(ClientId));
    if (gap) return gap;
    accounts.add(ClientId);
  }
  return undefined;
}

/** `isFurther`: the company's numbers are sent with an earlier flight of the same account. */
function gapOf<Entry extends TravellerEntry>(
  { row, passenger }: OrderRow<Entry>,
  { tmc, payType, hasPayTypes, requiredTip, product }: GapContext<Entry>,
  isFurther: boolean,
): Gap<Entry> | undefined {
  const isStaff = !row.modal.isNotWhitelist;
  const field = (text: string, attribute?: string, fold?: FieldGap['fold']): FieldGap<Entry> => ({
    kind: 'field',
    row,
    text,
    marker: attribute ? { attribute, id: row.id } : undefined,
    fold,
  });

  const isApproverDue = row.isAllowSelectApprove && row.isShowGroupedInfo && !row.isSkipApprove;
  if (isApproverDue && !row.appovalStaff)
    return field('审批人', 'approverid', 'isShowTravelDetail');
  if (!isNotifyLanguage(row.notifyLanguage)) return field('通知语言', 'notifyLanguageid');
  if (!passenger.Credentials?.Type) return field('证件类型', 'credentialcompid');
  if (!passenger.Credentials.Number) return field('证件号', 'credentialcompid');

  const isReasonDue =
    isStaff && tmc.IsNeedIllegalReason && product.profile.rulesOf(row.modal).length > 0;
  if (isReasonDue && !passenger.IllegalReason)
    return field('超标原因', 'illegalReasonsid', 'isShowTravelDetail');
  if (!passenger.Mobile) return field('手机号', 'othermobileid', 'isShowCredentialDetail');

  const number = row.tmcOutNumberInfos.find(({ required, value }) => required && !value);
  if (number && isStaff && !isFurther)
    return field(number.label + requiredTip, 'outnumberid', 'isShowTravelDetail');

  if (!passenger.TravelType) return field('出差类型');
  if (!payType) return hasPayTypes ? { ...field('支付方式'), marker: payMarker } : { kind: 'pay' };
  return product.gap({ row, passenger });
}

/** What the user is told; a traveller without a document number is sent to his documents. */
export function gapText(gap: Gap, isEn = false): string {
  if (gap.kind === 'product') return gap.text;
  if (gap.kind === 'pay') {
    return isEn
      ? 'Payment method is not set, please contact customer service.'
      : '没有可选择的支付方式或支付方式已经被关闭，请联系客服。';
  }
  const { Number, Name = '', HideNumber = '' } = gap.row.vmCredential ?? {};
  return Number ? `${Name} 【${HideNumber}】 ${gap.text} 信息不能为空` : '请您先维护证件信息';
}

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
