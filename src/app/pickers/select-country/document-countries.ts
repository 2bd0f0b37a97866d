import { computed, inject, linkedSignal } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { Overlays } from '~/core/overlays';
import type { CountryEntity } from '~/core/records/places';
import { type CountryAnswer, SelectCountryComponent } from './select-country.component';

export type CountryField = 'Country' | 'IssueCountry';

/** A document's nationality and issuing country, by their codes. */
type DocumentCountries = Partial<Record<'Id' | CountryField, string>>;

/**
 * Lets the user choose nationality or issuing country of a form's document. The issuing country follows the
 * nationality until he chooses it himself: the answer names all fields that change.
 */
export function documentCountries(document: () => DocumentCountries) {
  const overlays = inject(Overlays);
  const isIssueChosen = linkedSignal({
    source: computed(() => document().Id),
    computation: () => false,
  });

  return async (field: CountryField): Promise<Partial<Record<CountryField, CountryEntity>>> => {
    const answer = await overlays.modal<SelectCountryComponent, CountryAnswer>(
      SelectCountryComponent,
      {
        requestCode: field === 'Country' ? 'identityNationality' : 'issueNationality',
        title: LanguageHelper.getSelectIssueCountryTip(),
      },
    );
    const chosen = answer?.selectedItem;
    if (!chosen) return {};
    if (field === 'IssueCountry') isIssueChosen.set(true);
    const { Country, IssueCountry } = document();
    const isOneForBoth = Country === IssueCountry && !isIssueChosen();
    return { [field]: chosen, ...(isOneForBoth && { IssueCountry: chosen }) };
  };
}
