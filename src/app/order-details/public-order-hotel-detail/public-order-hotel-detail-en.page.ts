import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { EnglishSlides } from '../base/english-slides';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { individualHotels, PublicHotelOrderBase } from './public-hotel-order.base';

/** In English: a slide for the order, and one for each room. */
@Component({
  selector: 'app-public-order-hotel-detail_en',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: individualHotels }],
})
export class PublicOrderHotelDetailEnPage extends PublicHotelOrderBase {
  protected override readonly english = new EnglishSlides(this.tabs, this.facts, {
    title: 'Hotel order details',
    tab: '订单信息',
    order: () => this.orderSectionsEn(),
    ticket: (hotel) => this.staySectionsEn(hotel),
  });
}

export const PublicOrderHotelDetailEnPageModule = screenRoutes(
  PublicOrderHotelDetailEnPage,
  StyleRouteGuard,
);
