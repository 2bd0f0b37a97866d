import { inject } from '@angular/core';
import { take } from 'rxjs';
import { BackService } from '~/core/back';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { goLogin } from './go-login';
import { IdentityService } from './identity.service';
import { UserSwitch } from './user-switch';

/**
 * The tabs of a browser share one login: who logs in on another tab uses this one, too, and the customer
 * that an agent chooses there is the one of all tabs. Who logs out there has left this one as well.
 */
export function followOtherTabs(): void {
  const identityService = inject(IdentityService);
  const userSwitch = inject(UserSwitch);
  const backService = inject(BackService);

  async function followUser(ticket: string): Promise<void> {
    identityService.doubt();
    const former = identityService.getOrderer();
    const newUser = identityService.getUserChange().pipe(take(1));
    const change = newUser.subscribe(() => void userSwitch.leave(former));
    await identityService.checkTicketAsync(ticket, false);
    await identityService.whoIsThere(); // asks again when the answer was lost
    change.unsubscribe();
  }

  async function followLogout(): Promise<void> {
    identityService.removeIdentity();
    CoreHelper.setToPageAfterAuthorize(undefined);
    await backService.follow(() => goLogin({ asRoot: true }));
  }

  function follow(): void {
    const ticket = CoreHelper.getTicket();
    void (ticket ? followUser(ticket) : followLogout());
  }

  window.addEventListener('storage', ({ key }) => {
    if (key === SmallKeys.ticket || key === SmallKeys.customerChoice) follow();
  });
  // A page that the browser has kept for the way back has heard of nothing meanwhile.
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted && identityService.getOrderer().id) follow();
  });
}
