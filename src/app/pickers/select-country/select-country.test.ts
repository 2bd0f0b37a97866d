/*
 * Checks the choice of a country on two levels. The component is rendered against a fake API to
 * see which countries it lists and finds, and documentCountries runs with a fake modal to see
 * which fields of a document a choice changes.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { Overlays } from '~/core/overlays';
import { type CountryField, documentCountries } from './document-countries';
import { SelectCountryComponent } from './select-country.component';

describe('SelectCountryComponent', () => {
  const own = 'TmcTouristBookUrl-Home-Country';
  const company = 'TmcApiHomeUrl-Agent-Country';
  const france = { Code: 'FR', Name: '法国' };

  // The replies are keyed by request name, and the rows are read from the page anew at each call.
  // It returns once the first rows are there, since the countries load asynchronously.
  async function open(replies: Record<string, unknown>) {
    const api = new FakeApi(replies);
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    const fixture = TestBed.createComponent(SelectCountryComponent);
    fixture.autoDetectChanges();
    const screen: HTMLElement = fixture.nativeElement;
    const rows = () =>
      [...screen.querySelectorAll('ion-item')].map((row) => row.textContent.trim());
    await vi.waitFor(() => expect(rows().length).toBeGreaterThan(0));
    return { api, rows, screen };
  }

  it('offers the countries of individuals, and finds them beside one without a code', async () => {
    // The record without a code must neither break the search by English name nor show a code in
    // its row.
    const { api, rows, screen } = await open({ [own]: { Countries: [{ Name: '某国' }, france] } });
    expect(rows()).toEqual(['某国', '法国--FR']);
    expect(api.sent(company)).toEqual([]);
    // One search by code, one by Chinese name and one by the English name, which is not in the
    // record but derived from FR.
    for (const value of ['fr', '某', 'France']) {
      const search = new CustomEvent('ionInput', { detail: { value } });
      screen.querySelector('ion-searchbar')!.dispatchEvent(search);
      await vi.waitFor(() => expect(rows()).toEqual([value === '某' ? '某国' : '法国--FR']));
    }
  });

  it('offers the company’s where there are no others', async () => {
    // Keeps the expected error output of this case out of the test log.
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    expect((await open({ [company]: { Countries: [france] } })).rows()).toEqual(['法国--FR']);
    error.mockRestore();
  });
});

it('lets the issuing country follow the nationality until it is chosen', async () => {
  let answer = '';
  // Reads the answer at each call, so a step sets it before it chooses. An empty one stands for
  // going back.
  const overlays = { modal: async () => ({ selectedItem: answer && { Code: answer } }) };
  TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: overlays }] });
  const document = signal({ Id: '1', Country: 'CN', IssueCountry: 'CN' });
  const choose = TestBed.runInInjectionContext(() => documentCountries(document));
  // The issuing country follows while both are equal and it has not been chosen. The last step
  // needs the second condition: both are FR by then, but FR was chosen for the issuing country, so
  // it stays when the nationality becomes US.
  const steps: [CountryField, string, string][] = [
    ['Country', 'US', 'US US'],
    ['Country', '', 'US US'],
    ['IssueCountry', 'FR', 'US FR'],
    ['Country', 'FR', 'FR FR'],
    ['Country', 'US', 'US FR'],
  ];
  for (const [field, code, countries] of steps) {
    answer = code;
    const { Country, IssueCountry } = await choose(field);
    // The Id stays the same, so the mark of a chosen issuing country lasts from step to step.
    document.update((one) => ({
      ...one,
      ...(Country && { Country: Country.Code! }),
      ...(IssueCountry && { IssueCountry: IssueCountry.Code! }),
    }));
    expect(`${document().Country} ${document().IssueCountry}`).toBe(countries);
  }
});
