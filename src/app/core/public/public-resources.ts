import { inject, Injectable } from '@angular/core';
import { requestFor } from '~/core/api/request';
import type { flightPayCheck } from '~/core/api/unconfirmed-methods';
import { countriesOf, Places } from '~/core/company/places';
import { namedLists } from '~/core/member/traveller-rules';
import type { CredentialsEntity } from '~/core/records/people';
import type { CountryEntity } from '~/core/records/places';
import { PublicService } from './public.service';

/** What all bookings of individual users need: places, countries, documents and the pay check. */
@Injectable({ providedIn: 'root' })
export class PublicResourceService {
  private readonly publicService = inject(PublicService);
  private readonly places = inject(Places);
  private readonly countries = countriesOf('TmcTouristBookUrl-Home-Country', this.publicService);

  readonly getDomesticAirports = this.places.getDomesticAirports;
  readonly getInternationalAirports = this.places.getInternationalAirports;
  readonly getAllLocalAirports = this.places.getAllLocalAirports;

  getCountries(force = false): Promise<CountryEntity[]> {
    return this.countries.get(force);
  }

  /** For every user: the company's list is refused to individuals; theirs may be refused to others. */
  async getCountriesForAll(): Promise<CountryEntity[]> {
    const countries = await this.getCountries();
    return countries.length ? countries : this.places.getCountries();
  }

  /** Documents by account id. */
  async getPassengerCredentials(
    accountIds: readonly string[],
    IsShowLoading = false,
  ): Promise<Record<string, CredentialsEntity[]>> {
    const data = { AccountIds: accountIds.join(';') };
    const lists = await this.ask<Record<string, CredentialsEntity[]> | null>(
      'Home-Credentials',
      data,
      { IsShowLoading },
    );
    return namedLists(lists);
  }

  /** Whether a new order can be paid now. The server says so by its success alone; a failure counts as no. */
  checkPay(
    OrderId: string,
    product: typeof flightPayCheck | 'Hotel' | 'Train',
    IsShowLoading = true,
  ): Promise<boolean> {
    return this.ask(`${product}-CheckPay`, { OrderId }, { IsShowLoading }).then(
      () => true,
      () => false,
    );
  }

  private ask<T>(action: string, data: object, options: { IsShowLoading: boolean }): Promise<T> {
    const request = requestFor(`TmcTouristBookUrl-${action}`, data, { Timeout: 60, ...options });
    return this.publicService.getPromiseData<T>(request);
  }
}
