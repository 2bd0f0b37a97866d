import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailLooks } from '../detail-look';
import { detailParts } from '../detail-parts';
import { PublicHotelDetailBase } from './public-hotel-detail.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-public-hotel-detail_qlv',
  imports: detailParts,
  templateUrl: '../hotel-detail.html',
  styleUrl: '../hotel-detail.css',
})
export class PublicHotelDetailQlvPage extends PublicHotelDetailBase {
  protected readonly look = detailLooks.publicSkin;
}

export const PublicHotelDetailQlvPageModule = screenRoutes(
  PublicHotelDetailQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
