import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { userLoad } from '~/core/load/user-load';

/** The rights that screens ask for. */
export const Rights = {
  invitations: 'PresentationHrWebsiteUrl.Invitation.List.App_HrInvitation',
  addProducts: 'PresentationBpmWebsiteAdminUrl.Product.Index.App_BpmProductOp',
  removeDiaries: 'PresentationBpmWebsiteAdminUrl.Diary.Index.App_BpmDiaryOp',
  removeSupervisedDiaries: 'PresentationBpmWebsiteAdminUrl.DiarySupervisor.Index.App_BpmDiaryOp',
} as const;

/** The rights of the logged-in user in the company's HR system, loaded at the first question. */
@Injectable({ providedIn: 'root' })
export class AuthorizeService {
  private readonly api = inject(ApiService);
  private readonly authorizes = userLoad(async () => {
    const request = new RequestEntity();
    request.Method = 'HrApiUrl-Authorize-Load';
    request.Data = {};
    const keys = (await this.api.getPromiseData<string[] | null>(request)) ?? [];
    return Object.fromEntries(keys.map((key) => [key, 'true']));
  });

  /** The right keys as the fields of a record. */
  getAuthorizes(): Promise<Record<string, string>> {
    return this.authorizes.get();
  }

  async checkAuthority(key: string): Promise<boolean> {
    return Object.hasOwn(await this.getAuthorizes(), key);
  }

  /** Asks the backend anew; callers meanwhile share the request. */
  load(): Promise<Record<string, string>> {
    return this.authorizes.fresh();
  }
}
