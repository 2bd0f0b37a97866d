import { Component } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelEnProduct } from '../hotel-product';
import { bookScreenParts } from './book-screen';
import { englishLook } from './hotel-look';
import { TmcHotelBookBase } from './tmc-hotel-book.base';
import { TmcHotelBookGuard } from './tmc-hotel-book.guard';

@Component({
  selector: 'app-tmc-hotel-book_en',
  imports: bookScreenParts,
  providers: bookingProviders(HotelEnProduct),
  templateUrl: './tmc-hotel-book.page.html',
  styleUrl: './tmc-hotel-book.page.css',
})
export class TmcHotelBookEnPage extends TmcHotelBookBase {
  protected readonly look = englishLook;
}

export const TmcHotelBookEnPageModule = screenRoutes(
  TmcHotelBookEnPage,
  StyleRouteGuard,
  TmcHotelBookGuard,
);
