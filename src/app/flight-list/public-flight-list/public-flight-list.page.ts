import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicFlightListGuard } from '~/flight/search/public-flight-step.guards';
import { PublicFlightListBase, type PublicListLook } from './public-flight-list.base';
import { publicListParts } from './public-list-parts';

@Component({
  selector: 'app-public-flight-list',
  imports: [publicListParts],
  templateUrl: './public-flight-list.page.html',
  styleUrl: '../flight-list.page.css',
})
export class PublicFlightListPage extends PublicFlightListBase {
  protected readonly look: PublicListLook = { isSkin: false, booksSingleFare: true };
}

export const PublicFlightListPageModule = screenRoutes(
  PublicFlightListPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightListGuard,
);
