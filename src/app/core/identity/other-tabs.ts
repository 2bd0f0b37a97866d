import { inject } from '@angular/core';
import { take } from 'rxjs';
import { BackService } from '~/core/back';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from './identity.service';

/**
 * The tabs of a browser share one login: who logs in on another tab uses this one, too, and the customer
 * that an agent chooses there is the one of all tabs. Else what was begun here for the former user or
 * customer would be ordered in the name of the new one.
 */
export function followOtherTabs(): void {
  const identityService = inject(IdentityService);
  const backService = inject(BackService);
  window.addEventListener('storage', async ({ key }) => {
    const ticket = CoreHelper.getTicket();
    if (!ticket || (key !== SmallKeys.ticket && key !== SmallKeys.customerChoice)) return;
    const newUser = identityService.getUserChange().pipe(take(1));
    const change = newUser.subscribe(() => void backService.follow(() => CoreHelper.goRoot('')));
    await identityService.checkTicketAsync(ticket, false);
    change.unsubscribe();
  });
}
