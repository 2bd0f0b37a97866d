import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import type { OrganizationEntity, SelectItem } from './company.records';

/** The company's departments, cost centres and people, for the pickers of booking forms. */
@Injectable({ providedIn: 'root' })
export class CompanyLists {
  private readonly api = inject(ApiService);

  readonly getOrganizations = (): Promise<OrganizationEntity[]> =>
    this.list(Methods.organizations, undefined, true);

  /** An empty keyword finds all. */
  readonly getCostCenter = (keyword: string): Promise<SelectItem[]> =>
    this.list(Methods.costCenters, { Name: keyword }, true);

  /** `Value` holds e-mail, mobile and account id, joined by "|". */
  readonly searchLinkman = (keyword: string): Promise<SelectItem[]> =>
    this.list(Methods.linkmen, { Name: keyword });

  /** `Text` holds name, e-mail and staff number, joined by "|", `Value` the account id. */
  readonly searchApprovals = (
    keyword: string,
    pageIndex: number,
    pageSize = 20,
  ): Observable<ResponseEntity<SelectItem[]>> =>
    this.api.getResponse(
      requestFor(Methods.approvers, { Name: keyword, PageIndex: pageIndex, PageSize: pageSize }),
    );

  readonly checkIfHasCostCenter = async (): Promise<boolean> =>
    (await this.list(Methods.costCenters, { Name: '' })).length > 0;

  readonly checkIfHasOrganizations = async (): Promise<boolean> =>
    (await this.list(Methods.organizations)).length > 0;

  private async list<T>(method: string, data?: object, IsShowLoading = false): Promise<T[]> {
    const request = requestFor(method, data, { IsShowLoading });
    return (await this.api.getPromiseData<T[] | null>(request)) ?? [];
  }
}
