import { inject, Injectable } from '@angular/core';
import { TmcService } from '~/core/company/tmc.service';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { getRoomPlanUniqueId, isFull } from '~/hotel/rules/room-plan';
import { chosenRoom, verdictOf } from '~/hotel/rules/room-verdicts';
import type { Stay } from '~/hotel/rules/stay';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';

/** Moves a chosen room to other days: room, price and verdict change together, or not at all. */
@Injectable({ providedIn: 'root' })
export class RoomOnOtherDays {
  private readonly hotelService = inject(InternationalHotelService);
  private readonly tmcService = inject(TmcService);

  /** Gives what the user is to be told, if anything. */
  async move(entry: HotelEntry, { checkInDate, checkOutDate }: Stay): Promise<string> {
    const before = this.hotelService.getSearchCondition();
    const isSame = before.checkInDate === checkInDate && before.checkOutDate === checkOutDate;
    const { roomPlan: old } = entry.bookInfo!;
    if (isSame && old.BeginDate?.startsWith(checkInDate) && old.EndDate?.startsWith(checkOutDate))
      return '';
    this.hotelService.setSearchConditionSource({ ...before, checkInDate, checkOutDate });
    let isMoved = false;
    try {
      const moved = await this.roomOf(entry);
      if (!moved) return '该房型在所选日期不可预订，入离日期未修改';
      this.hotelService.setBookInfos(
        this.hotelService.getBookInfos().map((one) => (one.id === entry.id ? moved : one)),
      );
      isMoved = true;
      const total = moved.bookInfo!.roomPlan.TotalAmount;
      return Number(total) === Number(old.TotalAmount) ? '' : `总价格有变动，当前总价${total}`;
    } finally {
      if (!isMoved) this.hotelService.setSearchConditionSource(before);
    }
  }

  /** The guest with the same room at the new days; nothing when he cannot have it. */
  private async roomOf(entry: HotelEntry): Promise<HotelEntry | undefined> {
    const { hotelEntity, hotelRoom, roomPlan: old } = entry.bookInfo!;
    const hotel = hotelEntity.Id && (await this.hotelService.getHotelDetail(hotelEntity.Id));
    if (!hotel) return undefined;
    const room = hotel.Rooms?.find(({ Id }) => Id === hotelRoom.Id);
    const wanted = getRoomPlanUniqueId(old);
    const roomPlan = room?.RoomPlans?.find((plan) => getRoomPlanUniqueId(plan) === wanted);
    if (!room || !roomPlan || isFull(roomPlan)) return undefined;
    const verdicts = await this.hotelService.getHotelPolicy(hotel);
    const verdict = verdictOf(verdicts, entry.id, roomPlan);
    if (!verdict?.IsAllowBook && !this.tmcService.isAgent) return undefined;
    const Remark = old.Remark ?? roomPlan.Remark;
    const choice = { hotel, room, roomPlan: { ...roomPlan, Remark } };
    return { ...entry, bookInfo: chosenRoom(choice, verdict) };
  }
}
