/*
 * Shows the airports grouped by initial, with a template of its own. Loading, searching and
 * choosing come from the base class, which takes its settings from publicFlightCities; this class
 * only regroups the rows that the base offers.
 */
import { Component, computed } from '@angular/core';
import { Routes } from '@angular/router';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { placeListImports, PlaceListPageBase } from '../shared/place-list.base';
import { byInitial, PLACE_LIST, publicFlightCities } from '../shared/place-lists';

/** A city for the domestic flights of individual users: all of them, under their initials. */
@Component({
  selector: 'app-public-flight-select-city',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: publicFlightCities }],
  templateUrl: './public-flight-select-city.page.html',
  styleUrls: [
    '../../pickers/places/place-picker/place-row.css',
    './public-flight-select-city.page.css',
  ],
})
export class PublicFlightSelectCityPage extends PlaceListPageBase {
  /**
   * Follows the rows through search and change of view. The page size of this list is infinite, so
   * paging cuts no group short.
   */
  protected readonly letterCities = computed(() => byInitial(this.rows()));
}

export const PublicFlightSelectCityPageModule: Routes = [
  {
    path: '',
    component: PublicFlightSelectCityPage,
    data: { keepAlive: true },
    canActivate: [StyleRouteGuard],
  },
];
