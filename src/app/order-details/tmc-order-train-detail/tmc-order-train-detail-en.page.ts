import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { englishDetailElements } from '../base/detail-elements';
import { EnglishSlides } from '../base/english-slides';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { TmcTrainDetailBase } from './tmc-train-detail.base';
import { companyTrains } from './train-orders';

/** In English: a slide for the order, and one for each ticket that no change has replaced. */
@Component({
  selector: 'app-tmc-order-train-detail_en',
  imports: englishDetailElements,
  templateUrl: '../base/order-detail-en.html',
  styleUrl: '../base/order-detail-en.css',
  providers: [
    {
      provide: ORDER_DETAIL_PROFILE,
      useValue: { ...companyTrains, originalText: 'Original ticket information ' },
    },
  ],
})
export class TmcOrderTrainDetailEnPage extends TmcTrainDetailBase {
  protected readonly title = 'Train order details';
  protected readonly english = new EnglishSlides(this.tabs, this.facts, {
    tab: 'Order',
    order: () => this.orderSectionsEn(this.fees.hotelRows('Service fee:')),
    ticket: (ticket) => this.ticketSlideEn(ticket),
    original: (ticket) => this.originalSectionsEn(ticket),
  });
}

export const TmcOrderTrainDetailEnPageModule = screenRoutes(
  TmcOrderTrainDetailEnPage,
  StyleRouteGuard,
);
