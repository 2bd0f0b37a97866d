import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelMapPriceComponent } from '~/hotel/hotel-map-price/hotel-map-price.component';
import { listParts } from '~/hotel/list/list-parts';
import { type PublicHotelListLook, PublicHotelListPageBase } from './public-hotel-list.base';

@Component({
  selector: 'app-public-hotel-list',
  imports: [listParts, HotelMapPriceComponent],
  templateUrl: './public-hotel-list.page.html',
  styleUrl: './public-hotel-list.page.css',
})
export class PublicHotelListPage extends PublicHotelListPageBase {
  protected readonly look: PublicHotelListLook = { row: 'public' };
}

export const PublicHotelListPageModule = screenRoutes(PublicHotelListPage, StyleRouteGuard);
