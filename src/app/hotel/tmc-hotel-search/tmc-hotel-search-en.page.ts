import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  InterHotelStayComponent,
  interStayTextsEn,
} from '~/international-hotel/inter-hotel-stay/inter-hotel-stay.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { hotelSearchTextsEn } from '../search/hotel-search-texts';
import { HotelStayComponent } from '../search/hotel-stay.component';
import { TmcHotelSearchBase } from './tmc-hotel-search.base';

/** The same in English. */
@Component({
  selector: 'app-tmc-hotel-search_en',
  imports: [Ionic, BackButtonComponent, HotelStayComponent, InterHotelStayComponent],
  templateUrl: './tmc-hotel-search.page.html',
})
export class TmcHotelSearchEnPage extends TmcHotelSearchBase {
  protected readonly langOpt = hotelSearchTextsEn;
  protected readonly interLangOpt = interStayTextsEn;
}

export const TmcHotelSearchEnPageModule = screenRoutes(
  TmcHotelSearchEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
