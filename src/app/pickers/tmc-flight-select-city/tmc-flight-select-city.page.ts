/*
 * Opens the place list with the settings of flightCities. The class adds nothing to its base: the
 * provider on the component hands it the list, so each instance of the page gets this one.
 */
import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '../screens/place-list.base';
import { flightCities, PLACE_LIST } from '../screens/place-lists';

/** A city for the domestic flights of company users. */
@Component({
  selector: 'app-tmc-flight-select-city',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: flightCities }],
  templateUrl: '../screens/place-list.html',
  styleUrls: ['../places/place-picker/place-row.css', '../screens/place-list.css'],
})
export class TmcFlightSelectCityPage extends PlaceListPageBase {}

/**
 * StyleRouteGuard has its say before the page opens.
 */
export const TmcFlightSelectCityPageModule: Routes = [
  { path: '', component: TmcFlightSelectCityPage, canActivate: [StyleRouteGuard] },
];
