import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { FlightListGuard } from '~/flight/search/flight-step.guards';
import { listParts } from './list-parts';
import { FlightListLook, TmcFlightListPageBase } from './tmc-flight-list.base';

@Component({
  selector: 'app-tmc-flight-list_qlv',
  imports: [listParts],
  templateUrl: './tmc-flight-list.page.html',
  styleUrl: '../flight-list.page.css',
})
export class TmcFlightListQlvPage extends TmcFlightListPageBase {
  protected readonly look: FlightListLook = { titleColor: 'secondary', isSkin: true };
}

export const TmcFlightListQlvPageModule = screenRoutes(
  TmcFlightListQlvPage,
  StyleRouteGuard,
  FlightListGuard,
);
