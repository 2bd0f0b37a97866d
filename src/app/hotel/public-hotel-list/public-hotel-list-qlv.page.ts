import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelMapPriceComponent } from '~/hotel/hotel-map-price/hotel-map-price.component';
import { listParts } from '~/hotel/list/list-parts';
import { type PublicHotelListLook, PublicHotelListPageBase } from './public-hotel-list.base';

/** The list in the product's own skin. */
@Component({
  selector: 'app-public-hotel-list_qlv',
  imports: [listParts, HotelMapPriceComponent],
  templateUrl: './public-hotel-list.page.html',
  styleUrl: './public-hotel-list.page.css',
})
export class PublicHotelListQlvPage extends PublicHotelListPageBase {
  protected readonly look: PublicHotelListLook = { row: 'skin', isCityInside: true };
}

export const PublicHotelListQlvPageModule = screenRoutes(PublicHotelListQlvPage, StyleRouteGuard);
