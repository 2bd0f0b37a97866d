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

  /** The company's list is refused to individuals; theirs may be refused to others. */
  protected override async load(): Promise<readonly CountryEntity[]> {
    const countries = await this.resources.getCountries();
    return countries.length ? countries : super.load();
  }

  protected override close(selectedItem?: CountryEntity): void {
    const answer: CountryAnswer = { requestCode: this.requestCode(), selectedItem };
    void this.modals.dismiss(answer);
  }
}
