import { Component } from '@angular/core';

import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailLooks } from '../detail-look';
import { detailParts } from '../detail-parts';
import { PublicHotelDetailBase } from './public-hotel-detail.base';

/** A hotel for individual users. */
@Component({
  selector: 'app-public-hotel-detail',
  imports: detailParts,
  templateUrl: '../hotel-detail.html',
  styleUrl: '../hotel-detail.css',
})
export class PublicHotelDetailPage extends PublicHotelDetailBase {
  protected readonly look = detailLooks.public;
}

export const PublicHotelDetailPageModule = screenRoutes(PublicHotelDetailPage, StyleRouteGuard);
