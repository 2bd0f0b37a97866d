import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicFlightListGuard } from '~/flight/search/public-flight-step.guards';
import { PublicFlightListBase, type PublicListLook } from './public-flight-list.base';
import { publicListParts } from './public-list-parts';

@Component({
  selector: 'app-public-flight-list_qlv',
  imports: [publicListParts],
  templateUrl: './public-flight-list.page.html',
  styleUrl: '../flight-list.page.css',
})
export class PublicFlightListQlvPage extends PublicFlightListBase {
  protected readonly look: PublicListLook = { isSkin: true, booksSingleFare: false };
}

export const PublicFlightListQlvPageModule = screenRoutes(
  PublicFlightListQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightListGuard,
);
