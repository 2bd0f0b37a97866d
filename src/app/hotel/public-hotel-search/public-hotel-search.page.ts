import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { HotelStayComponent } from '../search/hotel-stay.component';
import { PublicHotelSearchBase } from './public-hotel-search.base';

/** Where and when an individual user wants to stay. */
@Component({
  selector: 'app-public-hotel-search',
  imports: [Ionic, BackButtonComponent, HotelStayComponent],
  templateUrl: './public-hotel-search.page.html',
})
export class PublicHotelSearchPage extends PublicHotelSearchBase {
  protected readonly look = 'full';
  protected readonly searchText = '查\u00a0\u00a0\u00a0询';
  protected readonly hasOrders: boolean = false;
}

export const PublicHotelSearchPageModule = screenRoutes(
  PublicHotelSearchPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
