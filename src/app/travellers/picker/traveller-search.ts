import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { named } from '~/core/member/traveller-rules';
import type { CredentialsEntity } from '~/core/records/people';
import type { OutsiderRow, StaffRow } from './traveller-records';

export const pageSize = 20;

/** Whom the user may choose as travellers. */
@Injectable({ providedIn: 'root' })
export class TravellerSearch {
  private readonly api = inject(ApiService);

  async staff(keyword: string, page: number): Promise<StaffRow[]> {
    const data = { IsQlv: true, ...search(keyword, page) };
    const list = await this.load<StaffRow>('TmcApiHomeUrl-Staff-List', data);
    return list.map((row) => ({ ...row, Credentials: row.Credentials?.map(named) }));
  }

  async outsiders(keyword: string, page: number): Promise<OutsiderRow[]> {
    const list = await this.load<OutsiderRow>('ApiMemberUrl-Passenger-List', search(keyword, page));
    return list.map(named);
  }

  /** None when they cannot be had. */
  async documents({ AccountId, OrderPassengerId = '' }: StaffRow): Promise<CredentialsEntity[]> {
    const data = { AccountId, OrderPassengerId };
    const method = 'TmcApiHomeUrl-Staff-Credentials';
    const list = await this.load<CredentialsEntity>(method, data, true).catch(() => []);
    return list.map(named);
  }

  /** Who travelled with the staff member before, each with his document. */
  async companions({ AccountId }: StaffRow): Promise<CredentialsEntity[]> {
    const list = await this.load<OutsiderRow>(
      'TmcApiHomeUrl-Staff-Passengers',
      { AccountId },
      true,
    ).catch(() => []);
    return list.map((one) => ({
      ...named(one),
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
