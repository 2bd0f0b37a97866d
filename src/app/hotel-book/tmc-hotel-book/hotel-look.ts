import type { BookLook } from '~/booking/parts/book-look';
import type { PayWords } from '../rules/pay-choices';
import type { GuestTexts } from '../guests/check-in-guests.component';
import { chineseCard, englishCard, type RoomCardTexts } from '../room-card/room-card-texts';
import { englishGuest, type GuestWords } from './guest-words';

/** In what the three looks of the booking screen differ. */
export interface HotelLook extends PayWords, Pick<RoomCardTexts, 'shares'> {
  readonly look: BookLook;
  readonly title: string;
  /** Stands above the form. */
  readonly tip?: string;
  /** Leads to what the guest should know. */
  readonly notes: string;
  readonly total: string;
  readonly submit: string;
  readonly providers: string;
  readonly payTypes: string;
  readonly fee: string;
  /** Follows the number of nights. */
  readonly nights: string;
  /** With it all that is asked of a guest stands below his room, nothing of it folded. */
  readonly guest?: GuestWords;
  readonly abroad?: AbroadBookLook;
}

/** What only bookings abroad have: further guests by name. */
export interface AbroadBookLook {
  readonly guests: GuestTexts;
  /** The first provider serves the order, whoever else could. */
  readonly isFirstProvider?: boolean;
}

const chinese = {
  title: '信息确认',
  submit: '生成订单',
  providers: '选择服务商',
  payTypes: '支付方式',
  payHere: (label: string) => label,
  payThere: '前台到店付',
  payFee: (label: string) => `前台到店付（服务费 ${label}）`,
  fee: '服务费',
  nights: '晚,共',
  shares: chineseCard.shares,
};

export const plainLook: HotelLook = { ...chinese, look: 'default', notes: '更多必读', total: '' };

export const qlvLook: HotelLook = {
  ...chinese,
  look: 'qlv',
  tip: '请您下单前与酒店确认接待政策，以防影响入住',
  notes: '订房必读',
  total: '总计',
  shares: (...amounts) => `房费 ${chineseCard.shares(...amounts)}`,
};

export const englishLook: HotelLook = {
  look: 'en',
  guest: englishGuest,
  title: 'Confirmation information',
  notes: '',
  total: 'Total amount:',
  submit: 'Submit',
  providers: 'Providers',
  payTypes: 'Payment method',
  payHere: (label) => label.replace('公付', 'Company'),
  payThere: 'Pay at hotel',
  payFee: (label) => `Pay at hotel(Service fee):${label}）`,
  fee: 'Service fee',
  nights: 'Night',
  shares: englishCard.shares,
};
