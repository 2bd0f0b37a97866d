/*
 * Describes three layouts of the detail page for hotels abroad as plain data, which the page
 * classes hand to the shared template. They all build on the company look through `base` and
 * differ in their words and in the switches under `abroad`.
 */
import {
  type DetailLook,
  detailLooks,
  type DetailWords,
  detailWords,
} from '~/hotel-detail/detail-look';
import { type PlanTexts, planTexts } from '~/hotel-detail/parts/room-plan-texts';

/**
 * A plan in breach of the policy bears the same word as one that can be booked.
 */
const plans: PlanTexts = { ...planTexts, Breaking: planTexts.Book, Ok: '即时确认' };

const base = { ...detailLooks.company, hasHalfStars: true, descriptions: undefined };

/** The layout of the style "df". */
export const dfDetail: DetailLook = {
  ...base,
  abroad: { plans, filtersForAll: true, addsOnly: true },
};

export const standardDetail: DetailLook = {
  ...base,
  words: { ...detailWords, search: '搜索' },
  abroad: { plans, opensInfos: true, pricesFull: true, tellsPhone: true },
};

const englishWords: DetailWords = {
  filter: 'Filter',
  rooms: 'Room type information',
  infos: 'Hotel information',
  details: 'Detail',
  book: 'Book',
  full: 'Room full',
  from: ' From',
  checkin: ' CheckIn',
  checkout: ' Checkout',
  // For two nights this gives "2Night".
  nights: (nights) => `${nights}Night`,
  search: 'Search',
};

/**
 * Its plan texts are written out in full and take nothing from `plans`; `replaced` pairs Chinese
 * texts with English ones.
 */
export const englishDetail: DetailLook = {
  ...base,
  words: englishWords,
  abroad: {
    measuresPlans: true,
    opensInfos: true,
    tellsPhone: true,
    plans: {
      Exceeding: 'Exceeding',
      Book: 'Book',
      Breaking: 'Book',
      NonBook: 'NonBook',
      NowPay: 'Pay\u00a0at\u00a0hotel',
      PayIn: 'Prepay',
      MonthlyPay: 'MonthlyPay',
      SoldOut: 'Sold\u00a0out',
      Ok: 'Immediate\u00a0confirmation',
      replaced: { 无早: 'No Breakfast', 不可取消: 'Non-refundable' },
    },
  },
};
