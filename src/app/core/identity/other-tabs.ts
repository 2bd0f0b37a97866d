import { inject } from '@angular/core';
import { take } from 'rxjs';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from './identity.service';

/**
 * The tabs of a browser share one login: who logs in on another tab uses this one, too. Else what the
 * former user has begun here would be ordered in the name of the new one.
 */
export function followOtherTabs(): void {
  const identityService = inject(IdentityService);
  window.addEventListener('storage', async ({ key }) => {
    const ticket = CoreHelper.getTicket();
    if (key !== SmallKeys.ticket || !ticket) return;
    const newUser = identityService.getUserChange().pipe(take(1));
    const change = newUser.subscribe(() => void CoreHelper.goRoot(''));
    await identityService.checkTicketAsync(ticket, false);
    change.unsubscribe();
  });
}
