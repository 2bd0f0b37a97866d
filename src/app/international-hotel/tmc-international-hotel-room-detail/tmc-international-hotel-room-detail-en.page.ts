/*
 * Shows a room of a hotel abroad with an English ending, on the shared room-detail base and
 * template, with the international service as the source.
 */
import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  RoomDetailPageBase,
  roomDetailImports,
} from '~/hotel-detail/room-detail/room-detail-page.base';
import { InternationalHotelService } from '../international-hotel.service';

/** The same in English. */
@Component({
  selector: 'app-tmc-international-hotel-room-detail_en',
  imports: roomDetailImports,
  templateUrl: '../../hotel-detail/room-detail/room-detail-page.html',
})
export class TmcInternationalHotelRoomDetailEnPage extends RoomDetailPageBase {
  protected override readonly ending = ' Details';
  /**
   * Set here because the choice of facts is part of the look and not of the template, which other
   * room pages share.
   */
  protected override readonly isDescribedOnly = true;

  /**
   * Needs an injection context, as inject throws elsewhere.
   */
  protected injectService(): InternationalHotelService {
    return inject(InternationalHotelService);
  }
}

export const TmcInternationalHotelRoomDetailEnPageModule = screenRoutes(
  TmcInternationalHotelRoomDetailEnPage,
  StyleRouteGuard,
);
