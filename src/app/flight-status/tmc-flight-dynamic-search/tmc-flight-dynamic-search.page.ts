/*
 * Gives corporate users the flight status search, whose whole behaviour comes from
 * StatusSearchBase.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusSearchBase, statusSearchParts } from '../search/status-search.base';
import { corporateStatus } from '../status-profile';

/**
 * The base reads its service from this provider as it is constructed, so the corporate search
 * works on FlightDynamicService and opens tmc-flight-dynamic screens.
 */
@Component({
  selector: 'app-tmc-flight-dynamic-search',
  imports: statusSearchParts,
  providers: [corporateStatus],
  templateUrl: '../search/status-search.html',
  styleUrl: '../search/status-search.css',
})
export class TmcFlightDynamicSearchPage extends StatusSearchBase {}

export const TmcFlightDynamicSearchPageModule = screenRoutes(
  TmcFlightDynamicSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
