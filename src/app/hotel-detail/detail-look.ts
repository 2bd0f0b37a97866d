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
}

const company: DetailLook = {
  isCompany: true,
  hasGrade: true,
  hasHalfStars: false,
  isDateFirst: false,
  descriptions: '/',
  opensWith: 'always',
  takesReminder: false,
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
