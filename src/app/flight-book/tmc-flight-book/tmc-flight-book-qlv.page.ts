import { Component } from '@angular/core';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookingProviders } from '~/booking/company/booking-screen';
import type { BookLook } from '~/booking/parts/book-look';
import { screenRoutes } from '~/core/routes/screens';
import { FlightQlvProduct } from '~/flight-book/flight-product';
import { bookScreenParts } from './book-screen';
import { TmcFlightBookBase } from './tmc-flight-book.base';
import { TmcFlightBookGuard } from './tmc-flight-book.guard';

@Component({
  selector: 'app-tmc-flight-book_qlv',
  imports: bookScreenParts,
  providers: bookingProviders(FlightQlvProduct),
  templateUrl: './tmc-flight-book.page.html',
  styleUrl: './tmc-flight-book.page.css',
})
export class TmcFlightBookQlvPage extends TmcFlightBookBase {
  protected override readonly look: BookLook = 'qlv';
}

export const TmcFlightBookQlvPageModule = screenRoutes(
  TmcFlightBookQlvPage,
  StyleRouteGuard,
  TmcFlightBookGuard,
);
