import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { companyOrders, TmcOrderListBase } from '~/orders/corporate/tmc-order-list.base';
import { TmcOrderItemComponent } from '~/orders/corporate/tmc-order-item.component';
import { ORDER_LIST_PROFILE, type OrderListProfile } from '~/orders/list/order-list.base';
import { listElements } from '~/orders/list/list-elements';

addIcons({ searchOutline });

const englishOrders: OrderListProfile = { ...companyOrders, look: 'en' };

@Component({
  selector: 'app-tmc-order-list_en',
  imports: [listElements, TmcOrderItemComponent],
  templateUrl: '../list/order-list.page.html',
  styleUrl: '../list/order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: englishOrders }],
})
export class TmcOrderListEnPage extends TmcOrderListBase {}

export const TmcOrderListEnPageModule = screenRoutes(TmcOrderListEnPage, StyleRouteGuard);
