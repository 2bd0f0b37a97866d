import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { EnglishSlides } from '../base/english-slides';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { PublicTrainDetailBase } from './public-train-detail.base';
import { individualTrains } from './public-train-orders';

/** In English: a slide for the order, and one for each ticket that no change has replaced. */
@Component({
  selector: 'app-public-order-train-detail_en',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [
    {
      provide: ORDER_DETAIL_PROFILE,
      useValue: { ...individualTrains, originalText: 'Original ticket information ' },
    },
  ],
})
export class PublicOrderTrainDetailEnPage extends PublicTrainDetailBase {
  protected override readonly english = new EnglishSlides(this.tabs, this.facts, {
    title: 'Train order details',
    tab: 'Order',
    order: () => this.orderSectionsEn(),
    ticket: (ticket) => this.ticketSlideEn(ticket),
    original: (ticket) => this.originalSectionsEn(ticket),
  });
}

export const PublicOrderTrainDetailEnPageModule = screenRoutes(
  PublicOrderTrainDetailEnPage,
  StyleRouteGuard,
);
