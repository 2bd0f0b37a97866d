import type { OrderDetailEntity } from '~/core/orders/order-records';

/** Orders that wait for an approval keep their Chinese name; those approved wait for payment. */
export function detailStatusTextEn(name = ''): string {
  if (name === '等待处理') return '等待审批';
  return name.replace('等待审批', 'Pending payment').replace('等待处理', 'Pending payment');
}

/** How the journey and its payment are named, such as "Company-Company". */
export const paymentTextEn = ({ TravelType = '', TravelPayType = '' }: OrderDetailEntity): string =>
  [
    TravelType.replace('因公', 'Company').replace('私付', 'Individual payment'),
    TravelPayType.replace('公付', 'Company'),
  ].join('-');

export const approvalWordsEn = {
  approver: 'Approved by:',
  startedAt: 'Approval time:',
  deadline: 'Approval deadline:',
  decidedAt: 'Approval time:',
};

export const contactWordsEn = { name: 'Name', email: 'Email', phone: 'Telephone' };

export const insuranceWordsEn = {
  trip: 'Trip',
  id: 'Policy No.',
  status: 'Status',
  bookedAt: 'Booked',
  from: 'Valid from',
  until: 'Valid until',
  name: 'Product',
  policy: 'Insurer’s No.',
  number: 'Number',
  count: 'Count',
  premium: 'Premium',
  insured: 'Insured sum',
  detail: 'Details',
};
