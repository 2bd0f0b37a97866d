import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type { BookLook } from '~/booking/parts/book-look';
import { FlightProduct } from '~/flight-book/flight-product';
import { bookScreenParts } from './book-screen';
import { bookingProviders, TmcFlightBookBase } from './tmc-flight-book.base';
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

export const TmcFlightBookEnPageModule: Routes = [
  {
    path: '',
    component: TmcFlightBookEnPage,
    canActivate: [StyleRouteGuard, TmcFlightBookGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
