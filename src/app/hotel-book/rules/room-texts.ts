import type { HotelEntity, RoomPlanEntity } from '~/core/records/hotels';

/** The rules of the room's rate, as one text. */
export const rulesOfPlan = ({ RoomPlanRules = [] }: RoomPlanEntity = {}): string =>
  RoomPlanRules.map(({ Description }) => Description)
    .filter(Boolean)
    .join(' ');

/** What the hotel itself wants its guests to know. */
export const reminderOf = ({ HotelDetails = [] }: HotelEntity = {}): string =>
  HotelDetails.find(({ Tag }) => Tag === 'Reminder')?.Description ?? '';
