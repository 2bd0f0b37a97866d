import { chineseWords, englishWords, type PlainWords } from '~/booking/parts/plain/plain-words';
import { chineseCard, englishCard, type RoomCardTexts } from '../room-card/room-card-texts';

/** What a guest's part of the form says where nothing of it is folded. */
export interface GuestWords {
  readonly isEnglish: boolean;
  readonly adult: string;
  readonly room: string;
  readonly paidThere: string;
  readonly card: RoomCardTexts;
  readonly broken: string;
  readonly rules: string;
  /** Ends the rules of the rate. */
  readonly stop: string;
  readonly guest: string;
  readonly contacts: string;
  readonly addContacts: string;
  readonly form: PlainWords;
}

export const englishGuest: GuestWords = {
  isEnglish: true,
  adult: '【Adult】',
  room: 'Hotel Reservation information',
  paidThere: 'Pay at hotel',
  card: englishCard,
  broken: '超标:',
  rules: '预订规则:',
  stop: '',
  guest: 'Passenger information',
  contacts: 'Add contacts:',
  addContacts: 'Add contacts',
  form: {
    ...englishWords,
    costCenter: { CostCenter: 'CostCenter', Other: 'Other' },
    contacts: 'Contact number',
    mobile: 'Contact number:',
    emails: 'Contact email',
    email: 'Contact mailbox',
    all: '所有通过',
    any: '任意通过',
  },
};

export const englishGuestAbroad: GuestWords = {
  ...englishGuest,
  card: { ...englishCard, hotel: 'Hotel name：', date: ['-', ''], isCapital: false },
  broken: 'Exceeding:',
  rules: 'Booking rules:',
  stop: '；',
  form: {
    ...englishGuest.form,
    contacts: 'Contact No.',
    mobile: 'Other No.:',
    email: 'Other email',
    approvers: 'Approved by',
    level: (tag) => `${tag}:`,
  },
};

export const chineseGuestAbroad: GuestWords = {
  isEnglish: false,
  adult: '【成人】',
  room: '酒店预订信息',
  paidThere: '到酒店支付',
  card: chineseCard,
  broken: '超标:',
  rules: '预订规则:',
  stop: '；',
  guest: '旅客信息',
  contacts: '授权账号查看订单:',
  addContacts: '授权账号查看订单',
  form: chineseWords,
};
