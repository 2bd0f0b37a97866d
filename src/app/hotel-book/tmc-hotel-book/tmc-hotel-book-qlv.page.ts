import { Component } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelQlvProduct } from '../hotel-product';
import { bookScreenParts } from './book-screen';
import { qlvLook } from './hotel-look';
import { TmcHotelBookBase } from './tmc-hotel-book.base';
import { TmcHotelBookGuard } from './tmc-hotel-book.guard';

@Component({
  selector: 'app-tmc-hotel-book_qlv',
  imports: bookScreenParts,
  providers: bookingProviders(HotelQlvProduct),
  templateUrl: './tmc-hotel-book.page.html',
  styleUrl: './tmc-hotel-book.page.css',
})
export class TmcHotelBookQlvPage extends TmcHotelBookBase {
  protected readonly look = qlvLook;
}

export const TmcHotelBookQlvPageModule = screenRoutes(
  TmcHotelBookQlvPage,
  StyleRouteGuard,
  TmcHotelBookGuard,
);
