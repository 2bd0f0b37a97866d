/*
 * Gives individual users the flight details screen: the class, template and styles are those
 * shared in the details folder, and only the profile, the selector and the guards are set here.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusDetailsBase, statusDetailsParts } from '../details/status-details.base';
import { individualStatus } from '../status-profile';

/**
 * individualStatus binds STATUS_PROFILE to PublicFlightDynamicService, with follow and share
 * offered.
 */
@Component({
  selector: 'app-public-flight-dynamic-details',
  imports: statusDetailsParts,
  providers: [individualStatus],
  templateUrl: '../details/status-details.html',
  styleUrl: '../details/status-details.css',
})
export class PublicFlightDynamicDetailsPage extends StatusDetailsBase {}

export const PublicFlightDynamicDetailsPageModule = screenRoutes(
  PublicFlightDynamicDetailsPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
