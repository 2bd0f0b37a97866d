import { getAddDaysDate } from '~/core/helper/dates';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import type { HotelBookInfo, HotelEntry } from '~/hotel/model/hotel-records';
import {
  checkRoomPlanIsFreeBook,
  getRoomPlanUniqueId,
  isFull,
  isNoPermission,
  soldOut,
} from '~/hotel/rules/room-plan';
import { chosenRoom, verdictKey, verdictOf } from '~/hotel/rules/room-verdicts';
import type { Stay } from '~/hotel/rules/stay';

/** The whole stay some days later or, below 0, earlier. */
export const shifted = ({ checkInDate, checkOutDate }: Stay, days: number): Stay => ({
  checkInDate: getAddDaysDate(days, checkInDate),
  checkOutDate: getAddDaysDate(days, checkOutDate),
});

/** The hotel as it is for the new days. */
export interface OfferedStay {
  readonly hotel?: HotelEntity;
  readonly verdicts: readonly PassengerHotelPolicy[];
  readonly isAgent: boolean;
  /** Names the guest in the verdicts; his account unless told otherwise. */
  readonly guest?: string;
  /** Some kinds of product are not for every user. Abroad all are. */
  readonly asksPermission?: boolean;
}

/** The guest's room on the new days, at its new price; or why he cannot have it: a text. */
export function movedRoom(
  entry: HotelEntry,
  { hotel, verdicts, isAgent, guest = verdictKey(entry), asksPermission }: OfferedStay,
): HotelBookInfo | string {
  const { hotelRoom, roomPlan: old } = entry.bookInfo!;
  const id = getRoomPlanUniqueId(old);
  const room = hotel?.Rooms?.find((one) => one.Id === hotelRoom.Id);
  const roomPlan = room?.RoomPlans?.find((one) => id && getRoomPlanUniqueId(one) === id);
  if (!hotel || !room || !roomPlan) return '所选日期没有该房型，请重新选择';
  if (isFull(roomPlan)) return soldOut;
  const verdict = verdictOf(verdicts, guest, roomPlan);
  const isFree = !!old.isFreeBookRoom && checkRoomPlanIsFreeBook(roomPlan);
  if (!isFree && !isAgent) {
    if (asksPermission && isNoPermission(roomPlan)) return '您没有权限预订该类型产品！';
    if (!verdict?.IsAllowBook) return '超标不可预订';
  }
  return chosenRoom({ hotel, room, roomPlan }, verdict, isFree, entry.bookInfo);
}
