import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { englishRooms } from '~/hotel-book/booked-rooms/booked-rooms-look';
import { bookedRoomsParts } from '~/hotel-book/booked-rooms/booked-rooms.base';
import { englishCardAbroad } from '~/hotel-book/room-card/room-card-texts';
import { InterHotelBookinfosPageBase } from './inter-bookinfos.base';

/** The same in English; the form itself asks for documents. */
@Component({
  selector: 'app-tmc-international-hotel-bookinfos_en',
  imports: bookedRoomsParts,
  templateUrl: '../../hotel-book/booked-rooms/booked-rooms.html',
  styleUrl: '../../hotel-book/booked-rooms/booked-rooms.css',
})
export class TmcInternationalHotelBookinfosEnPage extends InterHotelBookinfosPageBase {
  protected readonly look = { ...englishRooms, card: englishCardAbroad, isAbroad: true };
}

export const TmcInternationalHotelBookinfosEnPageModule = screenRoutes(
  TmcInternationalHotelBookinfosEnPage,
  StyleRouteGuard,
);
