import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { screenRoutes } from '~/core/routes/screens';
import { companyOrders, TmcOrderListBase } from '~/orders/corporate/tmc-order-list.base';
import { TmcOrderItemComponent } from '~/orders/corporate/tmc-order-item.component';
import { ORDER_LIST_PROFILE } from '~/orders/list/order-list.base';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listElements } from '~/orders/list/list-elements';

addIcons({ searchOutline });

@Component({
  selector: 'app-tmc-order-list',
  imports: [listElements, TmcOrderItemComponent],
  templateUrl: '../list/order-list.page.html',
  styleUrl: '../list/order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: companyOrders }],
})
export class TmcOrderListPage extends TmcOrderListBase {}

export const TmcOrderListPageModule = screenRoutes(TmcOrderListPage, StyleRouteGuard);
