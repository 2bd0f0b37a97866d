import { inject, Injectable } from '@angular/core';
import { PublicService } from '~/core/public/public.service';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { RideService } from './ride/ride.service';
import { checkedLately } from './ride/verified-mobiles';

/** Rides of individual users. */
@Injectable({ providedIn: 'root' })
export class PublicCarService extends RideService<Readonly<Record<string, number>>> {
  protected readonly calls = inject(PublicService);
  protected readonly record = checkedLately;

  verifyStaff(ride: { Mobile: string }): Promise<string> {
    return this.verify('TmcTouristCarUrl-Car-VerifyStaff', ride);
  }

  /** Both kinds of user once shared a key, and each lost what the other had stored. */
  protected keysOf(id: string): { own: string; former: string } {
    return { own: StorageKeys.individualRideMobiles(id), former: StorageKeys.rideMobiles(id) };
  }
}
