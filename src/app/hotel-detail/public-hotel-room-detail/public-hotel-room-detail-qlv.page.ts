import { Component, inject, signal } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { RoomDetailPageBase, roomDetailImports } from '../room-detail/room-detail-page.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-public-hotel-room-detail_qlv',
  imports: roomDetailImports,
  templateUrl: '../room-detail/room-detail-page.html',
})
export class PublicHotelRoomDetailQlvPage extends RoomDetailPageBase {
  protected override readonly isDescribedOnly = true;
  protected override readonly logo = signal('');

  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }
}

export const PublicHotelRoomDetailQlvPageModule = screenRoutes(
  PublicHotelRoomDetailQlvPage,
  AuthorizeGuard,
);
