/*
 * Gives corporate users the list of flights on a route, with the shared list base and template
 * under the corporate profile.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusListBase, statusListParts } from '../list/status-list.base';
import { corporateStatus } from '../status-profile';

@Component({
  selector: 'app-tmc-flight-dynamic-list',
  imports: statusListParts,
  providers: [corporateStatus],
  templateUrl: '../list/status-list.html',
  styleUrl: '../list/status-list.css',
})
export class TmcFlightDynamicListPage extends StatusListBase {}

/**
 * The exported routes take three guards, HomeRoleGuard being the one that the public list does
 * without.
 */
export const TmcFlightDynamicListPageModule = screenRoutes(
  TmcFlightDynamicListPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
