/*
 * Shows the shared place list with the flight cities. The class adds nothing to its base: what
 * differs from the other lists comes in through the PLACE_LIST token, provided on the component
 * itself, so each such page has its own value.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '../shared/place-list.base';
import { flightCities, PLACE_LIST } from '../shared/place-lists';

/** A city for the domestic flights of company users. */
@Component({
  selector: 'app-tmc-flight-select-city',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: flightCities }],
  templateUrl: '../shared/place-list.html',
  styleUrls: ['../../pickers/places/place-picker/place-row.css', '../shared/place-list.css'],
})
export class TmcFlightSelectCityPage extends PlaceListPageBase {}

export const TmcFlightSelectCityPageModule = screenRoutes(TmcFlightSelectCityPage, StyleRouteGuard);
