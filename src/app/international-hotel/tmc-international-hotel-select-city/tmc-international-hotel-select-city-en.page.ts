/*
 * Gives the choice of a city abroad an English label; searching, the continent tabs and taking
 * over the chosen city come from InterHotelSelectCityBase, and the template is the one shared by
 * the search choices.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { searchChoiceImports } from '../pick/search-choice.base';
import { InterHotelSelectCityBase } from './select-city.base';

/** The same for English users. */ @Component({
  selector: 'app-tmc-international-hotel-select-city_en',
  imports: searchChoiceImports,
  templateUrl: '../pick/search-choice.html',
})
export class TmcInternationalHotelSelectCityEnPage extends InterHotelSelectCityBase {
  protected readonly placeholder = '';
  protected override readonly label = 'Choose a city';
}

export const TmcInternationalHotelSelectCityEnPageModule = screenRoutes(
  TmcInternationalHotelSelectCityEnPage,
  StyleRouteGuard,
);
