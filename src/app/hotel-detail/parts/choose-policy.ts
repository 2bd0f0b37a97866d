import type { Overlays } from '~/core/overlays';
import type { Observable } from 'rxjs';
import type { HotelEntry } from '~/hotel/model/hotel-records';

/**
 * Lets the user say whose policy colours the rooms. Gives the id of that traveller's entry, empty for
 * nobody's; nothing when he leaves it as it is.
 */
export async function choosePolicy(
  overlays: Overlays,
  bookInfos$: Observable<HotelEntry[]>,
): Promise<string | undefined> {
  const { FilterPassengersPolicyPopoverComponent } =
    await import('~/travellers/filter-passengers-policy-popover/filter-passengers-policy-popover.component');
  const chosen = await overlays.popover<unknown, HotelEntry | string>(
    FilterPassengersPolicyPopoverComponent,
    { bookInfos$ },
    { translucent: true },
  );
  if (!chosen) return undefined;
  return typeof chosen === 'object' && chosen.isFilterPolicy ? chosen.id : '';
}
