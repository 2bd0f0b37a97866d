/*
 * Shows the shared place list with the stations for trains. All behaviour comes from the base
 * class; the PLACE_LIST value provided on the component decides which places are listed and how,
 * and the template is the shared one too.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '../shared/place-list.base';
import { PLACE_LIST, tmcStations } from '../shared/place-lists';

/** A station for the trains of company users. */
@Component({
  selector: 'app-tmc-train-select-station',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: tmcStations }],
  templateUrl: '../shared/place-list.html',
  styleUrls: ['../../pickers/places/place-picker/place-row.css', '../shared/place-list.css'],
})
export class TmcTrainSelectStationPage extends PlaceListPageBase {}

export const TmcTrainSelectStationPageModule = screenRoutes(
  TmcTrainSelectStationPage,
  StyleRouteGuard,
);
