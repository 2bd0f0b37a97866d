import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';

const access = { isAsked: false };

/** For who has found the hidden way: the user himself asks for the page. */
export async function openDeveloperOptions(): Promise<void> {
  access.isAsked = true;
  try {
    await CoreHelper.go('developer-options');
  } finally {
    access.isAsked = false;
  }
}

/**
 * The page sends passwords and tickets to another host. In a shipped app no link, scanned code or
 * message may open it.
 */
export const DeveloperGuard: CanActivateFn = () =>
  access.isAsked || CoreHelper.CONFIG.mockProBuild || inject(Router).parseUrl('/');
