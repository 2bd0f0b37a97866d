import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { englishRooms } from '../booked-rooms/booked-rooms-look';
import { bookedRoomsParts } from '../booked-rooms/booked-rooms.base';
import { TmcHotelRoomBookedinfosBase } from './tmc-hotel-room-bookedinfos.base';

@Component({
  selector: 'app-tmc-hotel-room-bookedinfos_en',
  imports: bookedRoomsParts,
  templateUrl: '../booked-rooms/booked-rooms.html',
  styleUrl: '../booked-rooms/booked-rooms.css',
})
export class TmcHotelRoomBookedinfosEnPage extends TmcHotelRoomBookedinfosBase {
  protected readonly look = englishRooms;
}

export const TmcHotelRoomBookedinfosEnPageModule = screenRoutes(
  TmcHotelRoomBookedinfosEnPage,
  StyleRouteGuard,
);
