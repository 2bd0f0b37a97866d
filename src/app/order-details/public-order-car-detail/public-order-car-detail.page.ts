/*
 * Sets up the car order page of an individual user on top of RideDetailBase. The page provides its
 * profile, with the service for public orders, under ORDER_DETAIL_PROFILE and overrides the status
 * and the sections; template and styles are shared files of the base folder.
 */
import { Component, computed } from '@angular/core';
import { PublicOrderService } from '~/core/orders/public-order.service';
import type { OrderCarEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { ORDER_DETAIL_PROFILE, type OrderDetailProfile } from '../base/order-detail.base';
import { RideDetailBase } from '../rides/ride-detail.base';

const individualRides: OrderDetailProfile<OrderCarEntity> = {
  service: PublicOrderService,
  tabs: () => [],
};

/** The rides of an individual user. */
@Component({
  selector: 'app-public-order-car-detail, app-public-order-car-detail_df',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: individualRides }],
})
export class PublicCarOrderDetailPage extends RideDetailBase {
  /**
   * Blank until an order is there, then follows each new value of order().
   */
  protected override readonly status = computed(() => this.order()?.StatusName ?? '');
  /**
   * The array fixes the sequence: the rides, then the contacts, then the order itself. Being
   * computed, it is built anew when a signal read in it changes.
   */
  protected override readonly sections = computed(() => [
    ...this.rideSections(false),
    ...this.contacts(),
    this.orderSection(),
  ]);
}

export const PublicCarOrderDetailPageModule = screenRoutes(
  PublicCarOrderDetailPage,
  StyleRouteGuard,
);
