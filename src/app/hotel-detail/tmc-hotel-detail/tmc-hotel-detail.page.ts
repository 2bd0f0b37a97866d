import { Component, inject } from '@angular/core';
import { Overlays } from '~/core/overlays';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailLooks } from '../detail-look';
import { detailParts } from '../detail-parts';
import { TmcHotelDetailBase } from './tmc-hotel-detail.base';

/** A hotel for company users. A room's facts come up as a sheet. */
@Component({
  selector: 'app-tmc-hotel-detail',
  imports: detailParts,
  templateUrl: '../hotel-detail.html',
  styleUrl: '../hotel-detail.css',
})
export class TmcHotelDetailPage extends TmcHotelDetailBase {
  private readonly modals = inject(Overlays);

  protected readonly look = detailLooks.company;

  protected override async showRoom(): Promise<void> {
    const { RoomDetailComponent } = await import('../room-detail/room-detail.component');
    const options = { cssClass: 'ui-sheet', breakpoints: [0, 1], initialBreakpoint: 1 };
    const info = this.hotelService.showRoomDetailInfo;
    await this.modals.modal(RoomDetailComponent, { info }, { ...options, handle: false });
  }
}

export const TmcHotelDetailPageModule = screenRoutes(TmcHotelDetailPage, StyleRouteGuard);
