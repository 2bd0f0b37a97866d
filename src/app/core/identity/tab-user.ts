import { inject, Injectable } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { tabStore } from '~/core/helper/small-store';
import type { IdentityEntity } from '~/core/records/people';
import { currentIdentity } from './current-identity';
import { IdentityService } from './identity.service';
import { isLoggedIn } from './roles';

/** Who is logged in, and the company that he acts for. */
interface User {
  readonly id: string;
  readonly name: string;
  readonly company: string;
}

const nobody: User = { id: '', name: '', company: '' };

function userOf(identity: IdentityEntity | null): User {
  if (!isLoggedIn(identity)) return nobody;
  const { Id, Name, Numbers } = identity!;
  const company = [Numbers?.HrId, Numbers?.TmcId, Numbers?.TmcCompanyId].join();
  return { id: Id!, name: Name ?? '', company };
}

const isSame = (one: User, other: User): boolean =>
  one.id === other.id && one.company === other.company;

/** Whom any tab of the browser has learned of last. */
const present = (): User => CoreHelper.getStorage(SmallKeys.user, nobody);

/**
 * The tabs of a browser share one login. When another tab changes who is there, this one starts anew:
 * nothing is left of what was begun for the former user. Whoever takes the place of somebody who has not
 * logged out is named: a link can bring him, and what is entered next would land in his account.
 */
@Injectable({ providedIn: 'root' })
export class TabUser {
  private readonly identity = currentIdentity();
  private isHeld = false;

  constructor() {
    // Also before this page was loaded. Who has logged out, here or elsewhere, is replaced by nobody.
    let former = present().id ? tabStore.get(SmallKeys.tabUser, present()) : nobody;
    let told = Promise.resolve();
    inject(IdentityService)
      .getIdentitySource()
      .subscribe((identity) => {
        // Still to be looked up, or his login has expired: that changes nobody.
        if (identity?.Id === undefined || identity.Id === '0') return;
        const user = userOf(identity);
        CoreHelper.setStorage(SmallKeys.user, user);
        if (former.id && user.id && !isSame(former, user)) told = name(user, former);
        void told.then(() => tabStore.set(SmallKeys.tabUser, user));
        former = nobody; // later ones log in on this page
      });
    window.addEventListener('storage', ({ key }) => key === SmallKeys.user && this.startsAnew());
    // A page that the browser has kept for the way back has heard of nothing meanwhile.
    window.addEventListener('pageshow', ({ persisted }) => persisted && this.startsAnew());
  }

  /** True when another tab has changed who is there: then this page must send nothing more. */
  startsAnew(): boolean {
    const identity = this.identity();
    const isStarting = !!identity?.Ticket && !identity.Id;
    if (isStarting || isSame(userOf(identity), present())) return false;
    if (!this.isHeld) location.replace(document.baseURI);
    return true;
  }

  /** Lets an order end before the page starts anew: the user has to read why it was refused. */
  async hold<T>(run: () => Promise<T>): Promise<T> {
    const wasHeld = this.isHeld;
    this.isHeld = true;
    try {
      return await run();
    } finally {
      this.isHeld = wasHeld;
    }
  }
}

/** Waits until he looks at this tab, and has read it: a page that starts anew meanwhile says it again. */
async function name(user: User, former: User): Promise<void> {
  if (document.hidden)
    await new Promise((resolve) =>
      document.addEventListener('visibilitychange', resolve, { once: true }),
    );
  const text =
    former.id === user.id
      ? '客户已切换，原客户的订单请切换回该客户后查看'
      : `当前账号已切换为${user.name}，${former.name}的订单请登录该账号查看`;
  await CoreHelper.toast(text, 5000);
}
