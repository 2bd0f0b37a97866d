/*
 * Gives individual users the list of flights on a route, drawn by the shared list base and
 * template under their own profile.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusListBase, statusListParts } from '../list/status-list.base';
import { individualStatus } from '../status-profile';

/**
 * The provider sits on the component, so this page gets a profile of its own, apart from the
 * corporate list.
 */
@Component({
  selector: 'app-public-flight-dynamic-list',
  imports: statusListParts,
  providers: [individualStatus],
  templateUrl: '../list/status-list.html',
  styleUrl: '../list/status-list.css',
})
export class PublicFlightDynamicListPage extends StatusListBase {}

export const PublicFlightDynamicListPageModule = screenRoutes(
  PublicFlightDynamicListPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
