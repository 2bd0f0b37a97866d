import { Component, inject } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { RoomDetailPageBase, roomDetailImports } from '../room-detail/room-detail-page.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-tmc-hotel-room-detail_qlv',
  imports: roomDetailImports,
  templateUrl: '../room-detail/room-detail-page.html',
})
export class TmcHotelRoomDetailQlvPage extends RoomDetailPageBase {
  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelRoomDetailQlvPageModule = screenRoutes(
  TmcHotelRoomDetailQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
