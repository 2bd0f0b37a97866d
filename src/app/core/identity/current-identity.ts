import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { IdentityEntity } from '~/core/records/people';
import { IdentityService } from './identity.service';

/** Who is logged in, for the fields of services. */
export const currentIdentity = (): Signal<IdentityEntity | null> =>
  toSignal(inject(IdentityService).getIdentitySource(), {
    requireSync: true,
    equal: () => false, // the record may come again, changed in place
  });

/** Runs for the current user at once, then for every other user or company. */
export function forEachUser(run: () => void): void {
  run();
  inject(IdentityService).getUserChange().subscribe(run);
}
