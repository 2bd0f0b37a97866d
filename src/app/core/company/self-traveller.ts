import { inject, Injectable } from '@angular/core';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import { HrService } from './hr.service';
import { StaffDocuments } from './staff-documents';

/** The user as the traveller of his own bookings, for those who book only for themselves. */
@Injectable({ providedIn: 'root' })
export class SelfTraveller {
  private readonly hrService = inject(HrService);
  private readonly documents = inject(StaffDocuments);

  /**
   * Nothing for those who may book for others. Documents that cannot be had count as none; `documents`
   * asks for them elsewhere than companies do.
   */
  async get({
    isShowLoading = false,
    force = false,
    documents = this.documents.getPassengerCredentials,
  } = {}): Promise<{ passenger: StaffEntity; credentials: CredentialsEntity[] } | undefined> {
    const passenger = await this.hrService
      .getStaffAsync(false, isShowLoading)
      .catch(() => undefined);
    const id = passenger?.AccountId;
    if (!id || !(await this.hrService.isSelfBookType())) return undefined;
    const found = await documents([id], force).catch(() => ({}));
    return { passenger, credentials: (found as Record<string, CredentialsEntity[]>)[id] ?? [] };
  }
}
