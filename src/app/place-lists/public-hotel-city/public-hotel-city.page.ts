/*
 * Binds the shared list screen to publicHotelCities, which puts hot cities first and the higher
 * sequence before the lower. The base class does the work and gets these settings through the
 * provider on the component.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { placeListImports, PlaceListPageBase } from '../shared/place-list.base';
import { PLACE_LIST, publicHotelCities } from '../shared/place-lists';

/** A city for the hotels of individual users. */
@Component({
  selector: 'app-public-hotel-city',
  imports: placeListImports,
  providers: [{ provide: PLACE_LIST, useValue: publicHotelCities }],
  templateUrl: '../shared/place-list.html',
  styleUrls: ['../../pickers/places/place-picker/place-row.css', '../shared/place-list.css'],
})
export class PublicHotelCityPage extends PlaceListPageBase {}

export const PublicHotelCityPageModule = screenRoutes(PublicHotelCityPage);
