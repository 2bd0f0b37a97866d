/*
 * Binds the shared list screen to publicStations. That list is a copy of tmcStations with another
 * product, so both use the same history object and request code, but here the query cannot hide
 * the hot marks.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '../shared/place-list.base';
import { PLACE_LIST, publicStations } from '../shared/place-lists';

/** A station for the trains of individual users. */
@Component({
  selector: 'app-public-select-station',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: publicStations }],
  templateUrl: '../shared/place-list.html',
  styleUrls: ['../../pickers/places/place-picker/place-row.css', '../shared/place-list.css'],
})
export class PublicSelectStationPage extends PlaceListPageBase {}

export const PublicSelectTrainStationPageModule = screenRoutes(
  PublicSelectStationPage,
  StyleRouteGuard,
);
