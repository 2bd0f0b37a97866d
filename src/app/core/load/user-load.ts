import { inject } from '@angular/core';
import { IdentityService } from '~/core/identity/identity.service';
import { LoadOptions, SharedLoad } from './shared-load';

/**
 * A shared load of what belongs to the user: forgotten when another user or company is there.
 * For the fields of services.
 */
export function userLoad<T, A extends readonly unknown[] = []>(
  load: (...args: A) => Promise<T>,
  options?: LoadOptions<T, A>,
): SharedLoad<T, A> {
  const shared = new SharedLoad(load, options);
  inject(IdentityService)
    .getUserChange()
    .subscribe(() => shared.forget());
  return shared;
}
