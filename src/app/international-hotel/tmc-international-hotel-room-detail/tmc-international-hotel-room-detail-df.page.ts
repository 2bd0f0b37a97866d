/*
 * Shows a room of a hotel abroad through the shared room-detail base and template; the page's own
 * share is the service and the guarded route.
 */
import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  RoomDetailPageBase,
  roomDetailImports,
} from '~/hotel-detail/room-detail/room-detail-page.base';
import { InternationalHotelService } from '../international-hotel.service';

/** The same with every fact, also those without a text. */
@Component({
  selector: 'app-tmc-international-hotel-room-detail_df',
  imports: roomDetailImports,
  templateUrl: '../../hotel-detail/room-detail/room-detail-page.html',
})
export class TmcInternationalHotelRoomDetailDfPage extends RoomDetailPageBase {
  /**
   * The base leaves the choice of service to its subclasses. It must call this in an injection
   * context, since inject throws outside one.
   */
  protected injectService(): InternationalHotelService {
    return inject(InternationalHotelService);
  }
}

export const TmcInternationalHotelRoomDetailDfPageModule = screenRoutes(
  TmcInternationalHotelRoomDetailDfPage,
  StyleRouteGuard,
);
