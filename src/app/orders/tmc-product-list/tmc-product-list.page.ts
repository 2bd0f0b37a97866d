import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { OrderProductTabs } from '~/core/orders/product-tabs';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ProductList } from '~/orders/list/product-list.directive';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

@Component({
  selector: 'app-tmc-product-list',
  imports: [Ionic, BackButtonComponent],
  templateUrl: '../list/product-list.html',
})
export class TmcProductListPage extends ProductList {
  protected override readonly products = OrderProductTabs;
  protected override readonly listPath = 'tmc-order-list';
}

export const TmcProductListPageModule = screenRoutes(TmcProductListPage, StyleRouteGuard);
