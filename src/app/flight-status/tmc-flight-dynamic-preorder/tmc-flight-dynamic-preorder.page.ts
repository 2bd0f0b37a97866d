/*
 * Gives corporate users the preorder screen, built from the shared preorder base and template with
 * the corporate profile.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusPreorderBase, statusPreorderParts } from '../preorder/status-preorder.base';
import { corporateStatus } from '../status-profile';

@Component({
  selector: 'app-tmc-flight-dynamic-preorder',
  imports: statusPreorderParts,
  providers: [corporateStatus],
  templateUrl: '../preorder/status-preorder.html',
  styleUrl: '../preorder/status-preorder.css',
})
export class TmcFlightDynamicPreorderPage extends StatusPreorderBase {}

/**
 * Takes the same two guards as the public preorder page, whereas the other corporate flight status
 * pages also take HomeRoleGuard.
 */
export const TmcFlightDynamicPreorderPageModule = screenRoutes(
  TmcFlightDynamicPreorderPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
