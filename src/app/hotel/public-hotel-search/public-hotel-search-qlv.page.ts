import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { HotelStayComponent } from '../search/hotel-stay.component';
import { PublicHotelSearchBase } from './public-hotel-search.base';

/** The same in the product's own style, with the way to the orders. */
@Component({
  selector: 'app-public-hotel-search_qlv',
  imports: [Ionic, BackButtonComponent, HotelStayComponent],
  templateUrl: './public-hotel-search.page.html',
})
export class PublicHotelSearchQlvPage extends PublicHotelSearchBase {
  protected readonly look = 'qlv';
  protected readonly searchText = '查询房源';
  protected readonly hasOrders: boolean = true;
}

export const PublicHotelSearchQlvPageModule = screenRoutes(
  PublicHotelSearchQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
