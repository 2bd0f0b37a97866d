import { chineseCard, englishCard, type RoomCardTexts } from '../room-card/room-card-texts';

/** In what the looks of the chosen rooms differ. */
export interface BookedRoomsLook {
  readonly title: string;
  readonly next: string;
  /** Stands between the nights and what they cost. */
  readonly nights: string;
  readonly card: RoomCardTexts;
  /** The hotel hears of no wishes before the form, and all nights cost the same. */
  readonly isAbroad?: boolean;
}

export const chineseRooms: BookedRoomsLook = {
  title: '客房预订信息',
  next: '下一步',
  nights: '晚,共',
  card: chineseCard,
};

export const englishRooms: BookedRoomsLook = {
  title: 'Reservation information',
  next: 'Next',
  nights: 'night,',
  card: englishCard,
};
