import { Component } from '@angular/core';
import type { OrderEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { englishDetailElements } from '../base/detail-elements';
import { EnglishSlides } from '../base/english-slides';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { companyHotels } from './hotel-orders';
import { TmcHotelDetailBase } from './tmc-hotel-detail.base';

const roomsOf = ({ OrderHotels = [] }: OrderEntity) => OrderHotels;

/** In English: a slide for the order, and one for each room. */
@Component({
  selector: 'app-order-hotel-detail_en',
  imports: englishDetailElements,
  templateUrl: '../base/order-detail-en.html',
  styleUrl: '../base/order-detail-en.css',
  providers: [
    {
      provide: ORDER_DETAIL_PROFILE,
      useValue: { ...companyHotels, tabs: roomsOf, isCompany: false },
    },
  ],
})
export class TmcOrderHotelDetailEnPage extends TmcHotelDetailBase {
  protected readonly title = 'Hotel order details';
  protected readonly english = new EnglishSlides(this.tabs, this.facts, {
    tab: 'Order',
    order: () => this.orderSectionsEn(),
    ticket: (hotel) =>
      this.staySectionsEn(
        hotel,
        this.noticeActions(hotel, { sms: 'Send SMS', email: 'Send mail' }),
      ),
  });
}

export const TmcOrderHotelDetailEnPageModule = screenRoutes(
  TmcOrderHotelDetailEnPage,
  StyleRouteGuard,
);
