import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { PublicProductTabs } from '~/core/orders/product-tabs';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ProductList } from '~/orders/list/product-list.directive';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

@Component({
  selector: 'app-public-product-list',
  imports: [Ionic, BackButtonComponent],
  templateUrl: '../list/product-list.html',
})
export class PublicProductListPage extends ProductList {
  protected override readonly products = PublicProductTabs;
  protected override readonly listPath = 'public-order-list';
}

export const PublicProductListPageModule = screenRoutes(PublicProductListPage, StyleRouteGuard);
