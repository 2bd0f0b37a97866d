/*
 * Gives individual users the flight status search, whose whole behaviour comes from
 * StatusSearchBase.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusSearchBase, statusSearchParts } from '../search/status-search.base';
import { individualStatus } from '../status-profile';

/**
 * StatusSearchBase injects STATUS_PROFILE while it is constructed, and the token has no default,
 * so the provider must stay in this list.
 */
@Component({
  selector: 'app-public-flight-dynamic-search',
  imports: statusSearchParts,
  providers: [individualStatus],
  templateUrl: '../search/status-search.html',
  styleUrl: '../search/status-search.css',
})
export class PublicFlightDynamicSearchPage extends StatusSearchBase {}

export const PublicFlightDynamicSearchPageModule = screenRoutes(
  PublicFlightDynamicSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
