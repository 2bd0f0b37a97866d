import type { FieldMarker } from '~/widgets/booking/point-to-field';
import { mostTravellers } from './chosen-travellers';

/** Who is told of an individual user's order. */
export interface OrderContact {
  readonly Name: string;
  readonly Mobile: string;
  readonly Email: string;
}

export const noContact: OrderContact = { Name: '', Mobile: '', Email: '' };

/** What keeps an order from being sent, and the field to which the user is led. */
export interface OrderFault {
  readonly text: string;
  readonly marker?: FieldMarker;
}

/** The contact block: `orderlinkman="orderlinkman"`. */
export const contactMarker: FieldMarker = { attribute: 'orderlinkman', id: 'orderlinkman' };

const mobileMarker: FieldMarker = { attribute: 'ordercontact', id: 'Mobile' };

/** The travellers' block, which also adds one. */
export const travellersMarker: FieldMarker = { attribute: 'orderpassenger', id: 'orderpassenger' };

/** The first thing that an order lacks of its travellers and its contact. */
export function contactFault(
  { Name, Mobile }: OrderContact,
  travellers: readonly unknown[],
): OrderFault | undefined {
  if (!travellers.length) {
    return { text: '乘客不能为空,请添加乘客', marker: travellersMarker };
  }
  if (travellers.length > mostTravellers) return { text: `人数不能超过${mostTravellers}人` };
  if (!Name) return { text: '联系人姓名 信息不能为空', marker: contactMarker };
  if (!Mobile) return { text: '联系人手机号 信息不能为空', marker: contactMarker };
  return /^1\d{10}$/.test(Mobile) ? undefined : { text: '手机号输入有误', marker: mobileMarker };
}
