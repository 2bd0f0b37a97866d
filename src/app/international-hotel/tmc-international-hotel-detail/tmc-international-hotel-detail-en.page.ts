/*
 * Shows a hotel abroad with the English words of `englishDetail`, on the same base class and
 * template. The look does not decide the language of the hotel's name in the title, which follows
 * `LangService`. With guests chosen, the travellers' button opens their review.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailParts } from '~/hotel-detail/detail-parts';
import { englishDetail } from './inter-detail-looks';
import { InterHotelDetailPageBase } from './tmc-international-hotel-detail.base';

/** The same in English. */
@Component({
  selector: 'app-tmc-international-hotel-detail_en',
  imports: detailParts,
  templateUrl: '../../hotel-detail/hotel-detail.html',
  styleUrl: '../../hotel-detail/hotel-detail.css',
})
export class TmcInternationalHotelDetailEnPage extends InterHotelDetailPageBase {
  protected readonly look = englishDetail;
}

export const TmcInternationalHotelDetailEnPageModule = screenRoutes(
  TmcInternationalHotelDetailEnPage,
  StyleRouteGuard,
);
