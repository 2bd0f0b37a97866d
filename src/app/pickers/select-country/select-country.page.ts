import { Component, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { CountryEntity } from '~/core/records/places';
import { screenRoutes } from '~/core/routes/screens';
import { screenExit } from '~/core/screen/screen-exit';
import { CountryListBase, countryListImports } from './country-list.base';

/** Chooses a country, on a screen of its own: the one before finds it in the route data. */
@Component({
  selector: 'app-select-country',
  imports: countryListImports,
  templateUrl: './select-country.component.html',
})
export class SelectCountryPage extends CountryListBase {
  private readonly exit = screenExit(signal(false));

  protected override readonly pullingText = '下拉刷新';

  protected override close(country?: CountryEntity): void {
    if (country) CoreHelper.setRouteData(country);
    void this.exit();
  }
}

export const SelectCountryPageModule = screenRoutes(SelectCountryPage);
