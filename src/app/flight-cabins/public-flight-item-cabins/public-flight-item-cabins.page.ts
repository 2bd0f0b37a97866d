import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicFlightFaresGuard } from '~/flight/search/public-flight-step.guards';
import { publicCabinsParts } from './public-cabins-parts';
import { PublicCabinsPageBase } from './public-cabins.page.base';

@Component({
  selector: 'app-public-flight-item-cabins',
  imports: publicCabinsParts,
  templateUrl: './public-cabins.html',
  styleUrl: './public-cabins.css',
})
export class PublicFlightItemCabinsPage extends PublicCabinsPageBase {}

export const PublicFlightItemCabinsPageModule = screenRoutes(
  PublicFlightItemCabinsPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightFaresGuard,
);
