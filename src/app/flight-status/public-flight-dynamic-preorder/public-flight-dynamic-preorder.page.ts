/*
 * Gives individual users the preorder screen, built from the shared preorder base and template
 * with the public profile and two guards.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { StatusPreorderBase, statusPreorderParts } from '../preorder/status-preorder.base';
import { individualStatus } from '../status-profile';

/**
 * Template and style paths point into the shared preorder folder, so an edit there also changes
 * the corporate page that uses the same files.
 */
@Component({
  selector: 'app-public-flight-dynamic-preorder',
  imports: statusPreorderParts,
  providers: [individualStatus],
  templateUrl: '../preorder/status-preorder.html',
  styleUrl: '../preorder/status-preorder.css',
})
export class PublicFlightDynamicPreorderPage extends StatusPreorderBase {}

export const PublicFlightDynamicPreorderPageModule = screenRoutes(
  PublicFlightDynamicPreorderPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
