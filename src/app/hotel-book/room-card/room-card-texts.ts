import { type Amount, amountText } from '~/core/helper/money';

/** In what the Chinese and the English card of a room differ. */
export interface RoomCardTexts {
  readonly hotel: string;
  /** Divides month and day, and ends the date. */
  readonly date: readonly [divider: string, end: string];
  readonly nights: string;
  readonly total: string;
  readonly prices: string;
  readonly details: string;
  readonly rules: string;
  readonly noBreakfast: string;
  /** Who pays how much of a room beyond the policy. */
  readonly shares: (company: Amount, guest: Amount) => string;
  /** Each word of the room's name begins with a capital. */
  readonly isCapital?: boolean;
}

export const chineseCard: RoomCardTexts = {
  hotel: '酒店名称：',
  date: ['月', '日'],
  nights: '晚',
  total: '共',
  prices: '明细',
  details: '房型详情',
  rules: '超标：',
  noBreakfast: '无早',
  shares: (company, guest) => `公司支付￥${amountText(company)}，个人支付￥${amountText(guest)}`,
};

export const englishCard: RoomCardTexts = {
  hotel: 'Hotel Name：',
  date: ['-', '\u00a0'],
  nights: 'Night',
  total: '',
  prices: 'Details',
  details: 'Details',
  rules: 'Exceeding:',
  noBreakfast: 'No\u00a0Breakfast',
  shares: (company, guest) =>
    `Paid by the company: ￥${amountText(company)}, by the guest: ￥${amountText(guest)}`,
  isCapital: true,
};

export const englishCardAbroad: RoomCardTexts = {
  ...englishCard,
  hotel: 'Hotel name：',
  date: ['-', ''],
  isCapital: false,
};
