import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  InterHotelStayComponent,
  interStayTexts,
} from '~/international-hotel/inter-hotel-stay/inter-hotel-stay.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { hotelSearchTexts } from '../search/hotel-search-texts';
import { HotelStayComponent } from '../search/hotel-stay.component';
import { TmcHotelSearchBase } from './tmc-hotel-search.base';

/** The search for hotels at home and abroad. */
@Component({
  selector: 'app-tmc-hotel-search',
  imports: [Ionic, BackButtonComponent, HotelStayComponent, InterHotelStayComponent],
  templateUrl: './tmc-hotel-search.page.html',
})
export class TmcHotelSearchPage extends TmcHotelSearchBase {
  protected readonly langOpt = hotelSearchTexts;
  protected readonly interLangOpt = interStayTexts;
}

export const TmcHotelSearchPageModule = screenRoutes(
  TmcHotelSearchPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
