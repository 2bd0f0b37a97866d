import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { FlightListGuard } from '~/flight/search/flight-step.guards';
import { listParts } from './list-parts';
import { FlightListLook, TmcFlightListPageBase } from './tmc-flight-list.base';

@Component({
  selector: 'app-tmc-flight-list',
  imports: [listParts],
  templateUrl: './tmc-flight-list.page.html',
  styleUrl: '../flight-list.page.css',
})
export class TmcFlightListPage extends TmcFlightListPageBase {
  protected readonly look: FlightListLook = { hasCaption: true };
}

export const TmcFlightListPageModule = screenRoutes(
  TmcFlightListPage,
  StyleRouteGuard,
  FlightListGuard,
);
