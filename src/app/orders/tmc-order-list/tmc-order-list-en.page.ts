import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { companyOrders, TmcOrderListBase } from '~/orders/corporate/tmc-order-list.base';
import { ORDER_LIST_PROFILE, type OrderListProfile } from '~/orders/list/order-list.base';
import { listElements } from './list-elements';

const englishOrders: OrderListProfile = { ...companyOrders, look: 'en' };

@Component({
  selector: 'app-tmc-order-list_en',
  imports: listElements,
  templateUrl: './tmc-order-list.page.html',
  styleUrl: './tmc-order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: englishOrders }],
})
export class TmcOrderListEnPage extends TmcOrderListBase {}

export const TmcOrderListEnPageModule: Routes = [
  { path: '', component: TmcOrderListEnPage, canActivate: [StyleRouteGuard] },
];
