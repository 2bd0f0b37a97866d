import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { individualFlights } from './public-flight-orders';
import { PublicOrderFlightDetailPage } from './public-order-flight-detail.page';

/** The order to read only: it is paid and cancelled in the list. */
@Component({
  selector: 'app-public-order-flight-detail_df',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [
    { provide: ORDER_DETAIL_PROFILE, useValue: { ...individualFlights, isReadOnly: true } },
  ],
})
export class PublicOrderFlightDetailDfPage extends PublicOrderFlightDetailPage {}

export const PublicOrderFlightDetailDfPageModule = screenRoutes(
  PublicOrderFlightDetailDfPage,
  StyleRouteGuard,
);
