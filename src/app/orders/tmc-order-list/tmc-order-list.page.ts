import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { companyOrders, TmcOrderListBase } from '~/orders/corporate/tmc-order-list.base';
import { ORDER_LIST_PROFILE } from '~/orders/list/order-list.base';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listElements } from './list-elements';

@Component({
  selector: 'app-tmc-order-list',
  imports: listElements,
  templateUrl: './tmc-order-list.page.html',
  styleUrl: './tmc-order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: companyOrders }],
})
export class TmcOrderListPage extends TmcOrderListBase {}

export const TmcOrderListPageModule: Routes = [
  { path: '', component: TmcOrderListPage, canActivate: [StyleRouteGuard] },
];
