import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailLooks } from '../detail-look';
import { detailParts } from '../detail-parts';
import { TmcHotelDetailBase } from './tmc-hotel-detail.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-tmc-hotel-detail_qlv',
  imports: detailParts,
  templateUrl: '../hotel-detail.html',
  styleUrl: '../hotel-detail.css',
})
export class TmcHotelDetailQlvPage extends TmcHotelDetailBase {
  protected readonly look = detailLooks.companySkin;
}

export const TmcHotelDetailQlvPageModule = screenRoutes(
  TmcHotelDetailQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
