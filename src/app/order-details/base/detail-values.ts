import { isNoDate, serverTime } from '~/core/helper/dates';
import { amountText, isAmount } from '~/core/helper/money';
import type { OrderDetailEntity } from '~/core/orders/order-records';
import { isOpen } from '~/core/orders/order-rules';
import { orderStatusText } from '~/core/orders/order-status';
import type {
  OrderInsuranceEntity,
  OrderLinkmanEntity,
  OrderPassengerEntity,
} from '~/core/records/orders';
import { detailStatusTextEn, paymentTextEn } from '../english/english-texts';
import type { Approval } from './approvals';
import { joined, remark } from './facts';

// What the records of an order say; each screen chooses from it by its words.

export const passengerValues = ({
  Name,
  PassengerTypeName,
  CredentialsNumber,
  CredentialsTypeName,
  HideCredentialsNumber,
  Mobile,
  Email,
}: OrderPassengerEntity) => ({
  name: { people: Name, text: remark(PassengerTypeName) },
  document: joined(HideCredentialsNumber, ' ', CredentialsTypeName),
  documentAlone: HideCredentialsNumber,
  fullDocument: CredentialsNumber,
  fullDocumentAndKind: joined(CredentialsNumber, ' ', CredentialsTypeName),
  phone: Mobile,
  email: Email,
});

export const contactValues = ({ Name, Email, Mobile }: OrderLinkmanEntity) => ({
  kind: '联系人',
  name: { people: Name },
  email: Email,
  phone: Mobile,
});

export const orderValues = (detail: OrderDetailEntity) => {
  const { Order: order = {}, TravelPayType } = detail;
  const time = minutesOf(order.InsertTime);
  return {
    id: order.Id,
    status: orderStatusText(order.StatusName),
    statusEn: detailStatusTextEn(order.StatusName),
    payment: TravelPayType,
    paymentEn: paymentTextEn(detail),
    // The server tells one time: nothing is complete while the order waits.
    orderedAt: isOpen(order) ? time : '',
    completedAt: isOpen(order) ? '' : time,
    paid: isAmount(order.PayAmount) ? `￥${amountText(order.PayAmount)}` : '',
    paidEn: amountText(order.PayAmount),
    numbers: (order.OrderNumbers ?? [])
      .filter(({ Tag, Number }) => Tag === 'TmcOutNumber' && Number)
      .map(({ Name, Number }) => (Name ? `${Name}:${Number}` : Number))
      .join('\n'),
  };
};

export const approvalValues = (approval: Approval) => ({
  type: approval.type,
  approver: { people: approval.approver, text: remark(approval.statusName) },
  startedAt: approval.startedAt,
  deadline: approval.deadline,
  decidedAt: approval.isDecided ? approval.decidedAt : '',
});

/** `trip` tells which journey is insured. */
export const insuranceValues = (insurance: OrderInsuranceEntity, trip?: string) => ({
  trip,
  id: insurance.Id,
  status: insurance.StatusName,
  bookedAt: secondsOf(insurance.BookTime),
  from: secondsOf(insurance.EffectiveDate),
  until: secondsOf(insurance.ExpireDate),
  name: insurance.Name,
  policy: insurance.PolicyNo,
  number: insurance.Number,
  count: insurance.Count || '',
  premium: Number(insurance.Premium) ? `￥${amountText(insurance.Premium)}` : '',
  insured: Number(insurance.InsuredAmount) ? insurance.InsuredAmount : '',
  detail: insurance.Detail && { html: insurance.Detail },
});

/** Date and time without seconds; a bare date stays one. */
export const minutesOf = (text = ''): string => (text.length > 10 ? serverTime(text) : text);

/** Date and time with its seconds; nothing for a placeholder. */
export const secondsOf = (text?: string): string =>
  isNoDate(text) ? '' : (text ?? '').replace('T', ' ').slice(0, 19);
