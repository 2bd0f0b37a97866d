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
  selector: 'app-tmc-flight-book',
  imports: bookScreenParts,
  providers: bookingProviders(FlightProduct),
  templateUrl: './tmc-flight-book.page.html',
  styleUrl: './tmc-flight-book.page.css',
})
export class TmcFlightBookPage extends TmcFlightBookBase {
  protected override readonly look: BookLook = 'default';
}

export const TmcFlightBookPageModule: Routes = [
  {
    path: '',
    component: TmcFlightBookPage,
    canActivate: [StyleRouteGuard, TmcFlightBookGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
