/*
 * Gives individual users the flight information screen by joining the shared base and template to
 * their own profile and guarded routes.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusInfoBase, statusInfoParts } from '../info/status-info.base';
import { individualStatus } from '../status-profile';

/**
 * With individualStatus the profile's open leads to public-flight-dynamic screens, so navigation
 * through it stays among the public pages.
 */
@Component({
  selector: 'app-public-flight-dynamic-info',
  imports: statusInfoParts,
  providers: [individualStatus],
  templateUrl: '../info/status-info.html',
  styleUrl: '../info/status-info.css',
})
export class PublicFlightDynamicInfoPage extends StatusInfoBase {}

export const PublicFlightDynamicInfoPageModule = screenRoutes(
  PublicFlightDynamicInfoPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
