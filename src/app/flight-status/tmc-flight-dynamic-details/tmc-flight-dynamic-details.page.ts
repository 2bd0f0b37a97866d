/*
 * Gives corporate users the flight details screen, from the same base, template and styles as the
 * public page.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusDetailsBase, statusDetailsParts } from '../details/status-details.base';
import { corporateStatus } from '../status-profile';

/**
 * corporateStatus binds STATUS_PROFILE to FlightDynamicService and turns follow and share off; the
 * routes below take HomeRoleGuard on top of the public page's two guards.
 */
@Component({
  selector: 'app-tmc-flight-dynamic-details',
  imports: statusDetailsParts,
  providers: [corporateStatus],
  templateUrl: '../details/status-details.html',
  styleUrl: '../details/status-details.css',
})
export class TmcFlightDynamicDetailsPage extends StatusDetailsBase {}

export const TmcFlightDynamicDetailsPageModule = screenRoutes(
  TmcFlightDynamicDetailsPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
