/*
 * Shows a hotel abroad in the look `dfDetail`, with the behaviour of the base class and the shared
 * template. As this look sets `addsOnly`, the travellers' button opens the picker even when guests
 * are already chosen, and not their review.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailParts } from '~/hotel-detail/detail-parts';
import { dfDetail } from './inter-detail-looks';
import { InterHotelDetailPageBase } from './tmc-international-hotel-detail.base';

/** The same in another layout's style. */
@Component({
  selector: 'app-tmc-international-hotel-detail_df',
  imports: detailParts,
  templateUrl: '../../hotel-detail/hotel-detail.html',
  styleUrl: '../../hotel-detail/hotel-detail.css',
})
export class TmcInternationalHotelDetailDfPage extends InterHotelDetailPageBase {
  protected readonly look = dfDetail;
}

export const TmcInternationalHotelDetailDfPageModule = screenRoutes(
  TmcInternationalHotelDetailDfPage,
  StyleRouteGuard,
);
