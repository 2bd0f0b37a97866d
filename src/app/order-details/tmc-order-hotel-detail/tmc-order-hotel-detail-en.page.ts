import { Component } from '@angular/core';
import type { OrderEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { EnglishSlides } from '../base/english-slides';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { companyHotels } from './hotel-orders';
import { TmcHotelOrderBase } from './tmc-hotel-order.base';

const roomsOf = ({ OrderHotels = [] }: OrderEntity) => OrderHotels;

/** In English: a slide for the order, and one for each room. */
@Component({
  selector: 'app-order-hotel-detail_en',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [
    {
      provide: ORDER_DETAIL_PROFILE,
      useValue: { ...companyHotels, tabs: roomsOf, isCompany: false },
    },
  ],
})
export class TmcOrderHotelDetailEnPage extends TmcHotelOrderBase {
  protected override readonly english = new EnglishSlides(this.tabs, this.facts, {
    title: 'Hotel order details',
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
