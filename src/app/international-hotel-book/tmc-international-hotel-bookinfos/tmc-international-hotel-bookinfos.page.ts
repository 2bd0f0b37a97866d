import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { chineseRooms } from '~/hotel-book/booked-rooms/booked-rooms-look';
import { bookedRoomsParts } from '~/hotel-book/booked-rooms/booked-rooms.base';
import { InterHotelBookinfosPageBase } from './inter-bookinfos.base';

@Component({
  selector: 'app-tmc-international-hotel-bookinfos',
  imports: bookedRoomsParts,
  templateUrl: '../../hotel-book/booked-rooms/booked-rooms.html',
  styleUrl: '../../hotel-book/booked-rooms/booked-rooms.css',
})
export class TmcInternationalHotelBookinfosPage extends InterHotelBookinfosPageBase {
  protected readonly look = { ...chineseRooms, isAbroad: true };

  /** Nobody gets to the form without a document that leads abroad. */
  protected override async goOn(): Promise<void> {
    if (!(await this.hotelService.checkCredentialValidate())) return super.goOn();
    if (await CoreHelper.alert('请您先维护护照或者港澳台通行证', true))
      await CoreHelper.open('member-credential-management', { addNew: true });
  }
}

export const TmcInternationalHotelBookinfosPageModule = screenRoutes(
  TmcInternationalHotelBookinfosPage,
  StyleRouteGuard,
);
