import { Component, inject, signal } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { RoomDetailPageBase, roomDetailImports } from '../room-detail/room-detail-page.base';

/** A room, for individual users. */
@Component({
  selector: 'app-public-hotel-room-detail',
  imports: roomDetailImports,
  templateUrl: '../room-detail/room-detail-page.html',
})
export class PublicHotelRoomDetailPage extends RoomDetailPageBase {
  protected override readonly isDescribedOnly = true;
  protected override readonly logo = signal('');

  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }
}

export const PublicHotelRoomDetailPageModule = screenRoutes(PublicHotelRoomDetailPage);
