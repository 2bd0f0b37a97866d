/*
 * Shows the shared place list page for the public flight product, with its own settings and two
 * style sheets.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '~/place-lists/shared/place-list.base';
import { flightCities, PLACE_LIST } from '~/place-lists/shared/place-lists';

/** An airport for the next flight search of individual users. */
@Component({
  selector: 'app-public-flight-dynamic-select-city',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: { ...flightCities, product: 'publicFlight' } }],
  templateUrl: '../../place-lists/shared/place-list.html',
  styleUrls: [
    '../../pickers/places/place-picker/place-row.css',
    '../../place-lists/shared/place-list.css',
  ],
})
export class PublicFlightDynamicSelectCityPage extends PlaceListPageBase {}

/**
 * The list settings above are a copy of flightCities in which product comes last and so wins; the
 * shared object stays as it is for its other users.
 */
export const PublicFlightDynamicSelectCityPageModule = screenRoutes(
  PublicFlightDynamicSelectCityPage,
  StyleRouteGuard,
);
