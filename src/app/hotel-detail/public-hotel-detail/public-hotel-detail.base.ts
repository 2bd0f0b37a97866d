import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreHelper } from '~/core/helper/core-helper';
import { uuid } from '~/core/helper/uuid';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { publicColourOf } from '~/hotel/rules/room-colours';
import { isFull, soldOut } from '~/hotel/rules/room-plan';
import {
  type ChosenPlan,
  type DetailOptions,
  HotelDetailBase,
  type LoadedHotel,
} from '../hotel-detail.base';
import type { JudgedPlan } from '../parts/hotel-room.component';

/** A hotel for individual users, who may book whatever is free. */
@Directive()
export abstract class PublicHotelDetailBase extends HotelDetailBase {
  private readonly hotelService = inject(PublicHotelService);

  protected injectOptions(): DetailOptions {
    const service = inject(PublicHotelService);
    const stay = toSignal(service.getSearchHotelModelSource(), { requireSync: true });
    return { service, stay, imagesPath: 'public-hotel-show-images' };
  }

  protected async load(hotelId: string): Promise<LoadedHotel | undefined> {
    const hotel = await this.hotelService.getHotelDetail(hotelId);
    return hotel && { hotel };
  }

  protected judge(plan: RoomPlanEntity): JudgedPlan {
    return { plan, colour: publicColourOf(plan) };
  }

  protected onBookRoomPlan({ room: hotelRoom, roomPlan }: ChosenPlan): void {
    const hotelEntity = this.hotel();
    if (!hotelEntity) return;
    if (isFull(roomPlan)) return void CoreHelper.alert(soldOut);
    this.hotelService.setBookInfosSource([{ id: uuid(), hotelEntity, hotelRoom, roomPlan }]);
    void this.step.run(() => CoreHelper.open('public-hotel-book'));
  }

  protected onOpenMap(): void {
    this.hotelService.curViewHotel = { Hotel: this.hotel() };
    void this.step.run(() => CoreHelper.open('public-hotel-map'));
  }

  protected showRoom(): unknown {
    return this.step.run(() => CoreHelper.open('public-hotel-room-detail'));
  }
}
