/*
 * Gives corporate users the flight information screen by joining the shared base and template to
 * the corporate profile.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusInfoBase, statusInfoParts } from '../info/status-info.base';
import { corporateStatus } from '../status-profile';

/**
 * With corporateStatus the profile's open leads to tmc-flight-dynamic screens, so the selector's
 * prefix and the paths go together.
 */
@Component({
  selector: 'app-tmc-flight-dynamic-info',
  imports: statusInfoParts,
  providers: [corporateStatus],
  templateUrl: '../info/status-info.html',
  styleUrl: '../info/status-info.css',
})
export class TmcFlightDynamicInfoPage extends StatusInfoBase {}

export const TmcFlightDynamicInfoPageModule = screenRoutes(
  TmcFlightDynamicInfoPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
