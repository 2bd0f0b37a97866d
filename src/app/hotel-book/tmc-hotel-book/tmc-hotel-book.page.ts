import { Component } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelProduct } from '../hotel-product';
import { bookScreenParts } from './book-screen';
import { plainLook } from './hotel-look';
import { TmcHotelBookBase } from './tmc-hotel-book.base';
import { TmcHotelBookGuard } from './tmc-hotel-book.guard';

@Component({
  selector: 'app-tmc-hotel-book',
  imports: bookScreenParts,
  providers: bookingProviders(HotelProduct),
  templateUrl: './tmc-hotel-book.page.html',
  styleUrl: './tmc-hotel-book.page.css',
})
export class TmcHotelBookPage extends TmcHotelBookBase {
  protected readonly look = plainLook;
}

export const TmcHotelBookPageModule = screenRoutes(
  TmcHotelBookPage,
  StyleRouteGuard,
  TmcHotelBookGuard,
);
