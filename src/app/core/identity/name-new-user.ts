import { inject } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from './identity.service';

/**
 * Names whoever takes the place of a user who has not logged out: a link can log somebody else in, and
 * what the former one enters next would land in that account.
 */
export function nameNewUser(): void {
  inject(IdentityService)
    .getIdentitySource()
    .subscribe((identity) => {
      const { Id, Name } = identity ?? {};
      if (Id === undefined) return; // still to be looked up
      const former = CoreHelper.getStorage<string>(SmallKeys.userId);
      const user = Id === '0' ? null : Id;
      CoreHelper.setStorage(SmallKeys.userId, user);
      if (former && user && user !== former) void CoreHelper.toast(`当前账号已切换为${Name}`, 5000);
    });
}
