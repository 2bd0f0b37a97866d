import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { CredentialsEntity } from '~/core/records/people';
import type { OutsiderRow, StaffRow } from './traveller-records';

export const pageSize = 20;

/** Whom the user may choose as travellers. */
@Injectable({ providedIn: 'root' })
export class TravellerSearch {
  private readonly api = inject(ApiService);

  staff(keyword: string, page: number): Promise<StaffRow[]> {
    return this.load('TmcApiHomeUrl-Staff-List', { IsQlv: true, ...search(keyword, page) });
  }

  outsiders(keyword: string, page: number): Promise<OutsiderRow[]> {
    return this.load('ApiMemberUrl-Passenger-List', search(keyword, page));
  }

  /** None when they cannot be had. */
  async documents({ AccountId, OrderPassengerId = '' }: StaffRow): Promise<CredentialsEntity[]> {
    const data = { AccountId, OrderPassengerId };
    return this.load<CredentialsEntity>('TmcApiHomeUrl-Staff-Credentials', data, true).catch(
      () => [],
    );
  }

  /** Who travelled with the staff member before, each with his document. */
  async companions({ AccountId }: StaffRow): Promise<CredentialsEntity[]> {
    const list = await this.load<OutsiderRow>(
      'TmcApiHomeUrl-Staff-Passengers',
      { AccountId },
      true,
    ).catch(() => []);
    return list.map((one) => ({
      ...one,
      Type: one.CredentialsType,
      TypeName: one.CredentialsTypeName,
      variables: 'FrequentPassenger',
    }));
  }

  private async load<T>(method: string, data: object, IsShowLoading = false): Promise<T[]> {
    const request = requestFor(method, data, { IsShowLoading });
    return (await this.api.getPromiseData<T[] | null>(request)) ?? [];
  }
}

/** The same word finds names and mobile numbers. */
const search = (keyword: string, PageIndex: number) => ({
  Name: keyword,
  Mobile: keyword,
  PageSize: pageSize,
  PageIndex,
});
