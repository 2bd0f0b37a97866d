import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { currentIdentity } from '~/core/identity/current-identity';
import type { PassengerDto } from '~/core/records/booking';

/** A ride as it was filled in. */
interface Ride {
  readonly mobile: string;
  readonly passenger?: PassengerDto;
}

/**
 * Lies with the screen in the browser's history: outside the app the partner's page takes the place of this
 * one, and phones load pages anew unasked. Whoever comes back finds his ride as he left it.
 */
export function keptRide() {
  const location = inject(Location);
  const identity = currentIdentity();
  const state = () => location.getState() as { ride?: Ride & { user?: string | null } } | null;
  return {
    get: (): Ride | undefined => {
      const ride = state()?.ride;
      return ride?.user === identity()?.Id ? ride : undefined;
    },
    keep: (ride: Ride): void => {
      const kept = { ...state(), ride: { ...ride, user: identity()?.Id } };
      location.replaceState(location.path(true), '', kept);
    },
  };
}
