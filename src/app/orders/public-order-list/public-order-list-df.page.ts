import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { individualOrders, PublicOrderListBase } from '~/orders/individual/public-order-list.base';
import { PublicOrderItemComponent } from '~/orders/individual/public-order-item.component';
import { listElements } from '~/orders/list/list-elements';
import { ORDER_LIST_PROFILE } from '~/orders/list/order-list.base';

addIcons({ searchOutline });

/** With a search, and a way back that the address may name. */
@Component({
  selector: 'app-public-order-list_df',
  imports: [listElements, PublicOrderItemComponent],
  templateUrl: '../list/order-list.page.html',
  styleUrl: '../list/order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: individualOrders }],
})
export class PublicOrderListDfPage extends PublicOrderListBase {}

export const PublicOrderListDfPageModule = screenRoutes(PublicOrderListDfPage, StyleRouteGuard);
