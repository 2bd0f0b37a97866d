/*
 * Supplies the company side of the ride service: a number, once checked, counts without a time
 * limit and is stored under a key for each user.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import type { BookDto } from '~/core/records/booking';
import { RideService } from './ride/ride.service';
import { checkedOnce } from './ride/verified-mobiles';

/** Rides that a company pays for. */
@Injectable({ providedIn: 'root' })
export class TmcCarService extends RideService<readonly string[]> {
  protected readonly calls = inject(ApiService);
  protected readonly record = checkedOnce;

  verifyStaff(ride: { Mobile: string; dto: BookDto; CarSupplierType: string }): Promise<string> {
    const { Mobile, dto, CarSupplierType } = ride;
    // The booking is turned into a string of its own within the data, so the receiver has to parse
    // it separately.
    const data = { Mobile, OrderBookDto: JSON.stringify(dto), CarSupplierType };
    return this.verify('TmcApiCarUrl-Car-VerifyStaff', data);
  }

  protected keysOf(id: string): { own: string } {
    return { own: StorageKeys.rideMobiles(id) };
  }
}
