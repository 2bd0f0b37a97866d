import type { PlanTexts } from './parts/room-plan-texts';

/** The words of a hotel's detail. */
export interface DetailWords {
  readonly filter: string;
  readonly rooms: string;
  readonly infos: string;
  readonly details: string;
  readonly book: string;
  readonly full: string;
  /** Follows the lowest price. */
  readonly from: string;
  readonly checkin: string;
  readonly checkout: string;
  readonly nights: (nights: number) => string;
  /** On the button that asks the hotel anew; without it there is none. */
  readonly search?: string;
}

export const detailWords: DetailWords = {
  filter: '过滤差标',
  rooms: '房型信息',
  infos: '酒店信息',
  details: '详情',
  book: '预订',
  full: '已满房',
  from: '起',
  checkin: '入住',
  checkout: '离店',
  nights: (nights) => `共${nights}晚`,
};

/** In what the hotel details differ. */
export interface DetailLook {
  /** Rooms are judged by travel policies. */
  readonly isCompany: boolean;
  /** The guests' rating. */
  readonly hasGrade: boolean;
  /** Else a half star counts as a whole one. */
  readonly hasHalfStars: boolean;
  /** Each day of the stay stands above its weekday. */
  readonly isDateFirst: boolean;
  /** What stands between the facts of a room; without it none are shown. */
  readonly descriptions?: string;
  /** Which rooms can be opened. */
  readonly opensWith: 'always' | 'plans' | 'details';
  /** A hint of the hotel, whatever it says, is about guests from abroad. */
  readonly takesReminder: boolean;
  readonly words: DetailWords;
  /** A hotel abroad: what the colours mean, how large its rooms are, and no map. */
  readonly abroad?: AbroadLook;
}

export interface AbroadLook {
  readonly plans: PlanTexts;
  /** Rooms are measured again with each of their plans. */
  readonly measuresPlans?: boolean;
  /** What the hotel tells of itself opens line by line. */
  readonly opensInfos?: boolean;
  /** Who books for himself can filter by his policy, too. */
  readonly filtersForAll?: boolean;
  /** Who has been chosen is not reviewed here: the button adds more. */
  readonly addsOnly?: boolean;
  /** The telephone number is a text to copy, not a call. */
  readonly tellsPhone?: boolean;
  /** Of a room that is full, too, the price is told. */
  readonly pricesFull?: boolean;
}

const company: DetailLook = {
  isCompany: true,
  hasGrade: true,
  hasHalfStars: false,
  isDateFirst: false,
  descriptions: '/',
  opensWith: 'always',
  takesReminder: false,
  words: detailWords,
};

export const detailLooks = {
  company,
  companySkin: {
    ...company,
    isDateFirst: true,
    descriptions: undefined,
    opensWith: 'plans',
    takesReminder: true,
  },
  public: {
    ...company,
    isCompany: false,
    hasHalfStars: true,
    descriptions: ' ',
    opensWith: 'details',
  },
  publicSkin: {
    ...company,
    isCompany: false,
    hasGrade: false,
    hasHalfStars: true,
    isDateFirst: true,
    descriptions: undefined,
    opensWith: 'plans',
  },
} satisfies Record<string, DetailLook>;
