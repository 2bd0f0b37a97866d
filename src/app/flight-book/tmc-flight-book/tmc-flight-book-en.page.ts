import { Component } from '@angular/core';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookingProviders } from '~/booking/company/booking-screen';
import type { BookLook } from '~/booking/parts/book-look';
import { screenRoutes } from '~/core/routes/screens';
import { FlightProduct } from '~/flight-book/flight-product';
import { bookScreenParts } from './book-screen';
import { TmcFlightBookBase } from './tmc-flight-book.base';
import { TmcFlightBookGuard } from './tmc-flight-book.guard';

@Component({
  selector: 'app-tmc-flight-tmc-flight-book_en',
  imports: bookScreenParts,
  providers: bookingProviders(FlightProduct),
  templateUrl: './tmc-flight-book.page.html',
  styleUrl: './tmc-flight-book.page.css',
})
export class TmcFlightBookEnPage extends TmcFlightBookBase {
  protected override readonly look: BookLook = 'en';
}

export const TmcFlightBookEnPageModule = screenRoutes(
  TmcFlightBookEnPage,
  StyleRouteGuard,
  TmcFlightBookGuard,
);
