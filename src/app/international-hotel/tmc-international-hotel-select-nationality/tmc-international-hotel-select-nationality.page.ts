/*
 * Lets the user choose the guests' country from a list narrowed by keyword, on the same base and
 * template as the choice of a city.
 */
import { Component } from '@angular/core';
import { keywordList, type Keyword } from '~/core/load/filtered-list';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type {
  InterHotelCountry,
  InterHotelSearchCondition,
} from '../model/inter-hotel-search-condition';
import { isCountryNamed } from '../pick/country-names';
import { SearchChoiceBase, searchChoiceImports } from '../pick/search-choice.base';

/**
 * Used both for cutting the pages and for keywordList, which must agree on how long a full page
 * is.
 */
const pageSize = 30;

/** The country that the guests are of: some rates depend on it. */
@Component({
  selector: 'app-tmc-international-hotel-select-nationality',
  imports: searchChoiceImports,
  templateUrl: '../pick/search-choice.html',
})
export class TmcInternationalHotelSelectNationalityPage extends SearchChoiceBase<
  InterHotelCountry,
  Keyword
> {
  protected readonly placeholder = '';
  protected override readonly label = '选择国籍';
  /**
   * The service gives the countries in one list, so paging is done here, after the filter. Pages
   * count from 0: page 1 holds the matches with index 30 to 59, and a page past the end is empty.
   */
  protected readonly found = keywordList(async (keyword, page) => {
    const countries = await this.hotelService.getCountries();
    return countries
      .filter((country) => isCountryNamed(country, keyword))
      .slice(page * pageSize, (page + 1) * pageSize);
  }, pageSize);

  protected nameOf({ Name }: InterHotelCountry): string {
    return Name;
  }

  protected search(keyword: string): void {
    void this.found.set({ keyword });
  }

  /**
   * The whole record is kept as the condition's country, with no conversion as for a city.
   */
  protected changeBy(country: InterHotelCountry): Partial<InterHotelSearchCondition> {
    return { country };
  }
}

export const TmcInternationalHotelSelectNationalityPageModule = screenRoutes(
  TmcInternationalHotelSelectNationalityPage,
  StyleRouteGuard,
);
