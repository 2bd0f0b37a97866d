import { inject, Injectable } from '@angular/core';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import type { OrganizationEntity } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { currentIdentity } from '~/core/identity/current-identity';
import { StorageService } from '~/core/storage/storage.service';

interface KeptDepartments {
  lastUpdateTime: number;
  data: OrganizationEntity[];
  /** Who loaded them, and for which company. */
  Id?: string | null;
  TmcId?: string;
}

const maxAge = 600_000;

/** The company's departments, kept for ten minutes on the phone. */
@Injectable({ providedIn: 'root' })
export class DepartmentStore {
  private readonly storage = inject(StorageService);
  private readonly tmcService = inject(TmcService);
  private readonly identity = currentIdentity();

  async load(isFresh = false): Promise<OrganizationEntity[]> {
    const { Id, Numbers: { TmcId } = {} } = this.identity() ?? {};
    const kept = await this.storage.get<KeptDepartments>(StorageKeys.departments);
    const isOwn = kept?.Id === Id && kept?.TmcId === TmcId;
    const isValid = isOwn && !!kept?.data.length && Date.now() - kept.lastUpdateTime < maxAge;
    if (isValid && !isFresh) return kept.data;
    const data = (await this.tmcService.getOrganizations()).map((one) => ({
      ...one,
      ParentId: one.Parent?.Id,
    }));
    await this.storage.set(StorageKeys.departments, {
      lastUpdateTime: Date.now(),
      data,
      Id,
      TmcId,
    });
    return data;
  }
}
