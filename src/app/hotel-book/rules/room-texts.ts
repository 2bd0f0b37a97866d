import type { HotelEntity, RoomEntity, RoomPlanEntity } from '~/core/records/hotels';
import {
  getBedType,
  getBreakfast,
  getCapacity,
  getFloor,
  getRoomArea,
} from '~/hotel/rules/room-plan';

/** The rules of the room's rate, as one text. */
export const rulesOfPlan = ({ RoomPlanRules = [] }: RoomPlanEntity = {}): string =>
  RoomPlanRules.map(({ Description }) => Description)
    .filter(Boolean)
    .join(' ');

/** What the hotel itself wants its guests to know, line by line. */
export const reminderOf = ({ HotelDetails = [] }: HotelEntity = {}): string =>
  HotelDetails.filter(({ Tag, Description }) => Tag === 'Reminder' && Description)
    .map(({ Description }) => Description)
    .join('\n');

/** What a chosen room offers, each fact in its own text. */
export function roomFacts(room?: RoomEntity, plan?: RoomPlanEntity): readonly string[] {
  const capacity = getCapacity(room)?.Description;
  const area = getRoomArea(room)?.Description;
  const floor = getFloor(room)?.Description;
  const withUnit = (text: string, unit: string, isThere = text.includes(unit)) =>
    isThere ? text : text + unit;
  return [
    getBedType(room)?.Description,
    capacity && `可住${withUnit(capacity, '人')}`,
    getBreakfast(plan),
    area && withUnit(area, '㎡', /m|㎡/i.test(area)),
    floor && withUnit(floor, '层'),
  ].filter((text) => !!text) as string[];
}
