import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { RoomDetailPageBase, roomDetailImports } from '../room-detail/room-detail-page.base';

/** A room, for company users. */
@Component({
  selector: 'app-tmc-hotel-room-detail',
  imports: roomDetailImports,
  templateUrl: '../room-detail/room-detail-page.html',
})
export class TmcHotelRoomDetailPage extends RoomDetailPageBase {
  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelRoomDetailPageModule = screenRoutes(TmcHotelRoomDetailPage, StyleRouteGuard);
