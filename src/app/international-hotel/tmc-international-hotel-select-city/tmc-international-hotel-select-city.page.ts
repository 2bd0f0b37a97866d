/*
 * Offers the choice of a city abroad with a Chinese placeholder and the inherited label; search,
 * tabs and the change of the condition come from InterHotelSelectCityBase.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { searchChoiceImports } from '../pick/search-choice.base';
import { InterHotelSelectCityBase } from './select-city.base';

@Component({
  selector: 'app-tmc-international-hotel-select-city',
  imports: searchChoiceImports,
  templateUrl: '../pick/search-choice.html',
})
export class TmcInternationalHotelSelectCityPage extends InterHotelSelectCityBase {
  protected readonly placeholder = '搜索';
}

export const TmcInternationalHotelSelectCityPageModule = screenRoutes(
  TmcInternationalHotelSelectCityPage,
  StyleRouteGuard,
);
