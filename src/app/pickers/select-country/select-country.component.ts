/*
 * Shows the country list of its base class in a modal and closes it with an answer for the caller.
 * The base loads, searches and pages; this class supplies the source of the countries and the way
 * out.
 */
import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { PublicResourceService } from '~/core/public/public-resources';
import type { CountryEntity } from '~/core/records/places';
import { CountryListBase, countryListImports } from './country-list.base';

/** What the country picker closes with. */
export interface CountryAnswer {
  requestCode: string;
  /** Missing when the user went back. */
  selectedItem?: CountryEntity;
}

/** Chooses a country, in a modal. */
@Component({
  selector: 'app-select-country',
  imports: countryListImports,
  templateUrl: './select-country.component.html',
})
export class SelectCountryComponent extends CountryListBase {
  private readonly modals = inject(ModalController);
  private readonly resources = inject(PublicResourceService);

  readonly requestCode = input('');

  /**
   * May reject: the base turns a failure into an empty list and asks again at the next search.
   */
  protected override load(): Promise<readonly CountryEntity[]> {
    return this.resources.getCountriesForAll();
  }

  /**
   * Going back passes no country, yet the answer still carries the request code.
   */
  protected override close(selectedItem?: CountryEntity): void {
    const answer: CountryAnswer = { requestCode: this.requestCode(), selectedItem };
    void this.modals.dismiss(answer);
  }
}
