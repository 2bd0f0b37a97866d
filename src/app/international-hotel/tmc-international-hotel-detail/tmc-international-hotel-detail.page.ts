/*
 * Ties the detail screen of a hotel abroad together: behaviour comes from the inherited base,
 * template and styles are those of the general hotel detail, and the page adds just its look
 * before screenRoutes makes it routable with StyleRouteGuard.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailParts } from '~/hotel-detail/detail-parts';
import { standardDetail } from './inter-detail-looks';
import { InterHotelDetailPageBase } from './tmc-international-hotel-detail.base';

/** A hotel abroad with its rooms. */
@Component({
  selector: 'app-tmc-international-hotel-detail',
  imports: detailParts,
  templateUrl: '../../hotel-detail/hotel-detail.html',
  styleUrl: '../../hotel-detail/hotel-detail.css',
})
export class TmcInternationalHotelDetailPage extends InterHotelDetailPageBase {
  protected readonly look = standardDetail;
}

export const TmcInternationalHotelDetailPageModule = screenRoutes(
  TmcInternationalHotelDetailPage,
  StyleRouteGuard,
);
