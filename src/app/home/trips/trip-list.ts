import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { RequestEntity } from '~/core/api/request-entity';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { isLoggedIn } from '~/core/identity/roles';
import { PagedList } from '~/core/load/paged-list';
import type { TripCursors } from '~/core/orders/order-records';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import type { TripEntity } from '~/core/records/trip';

const pageSize = 10;

/** The coming trips of the user, in the server's order. For the fields of screens. */
export class TripList extends PagedList<TripEntity> {
  private readonly identity = currentIdentity();
  private readonly cursor = signal<TripCursors>({});

  constructor(orders: Pick<OrderServiceBase, 'getTravels'>, options: Partial<RequestEntity>) {
    super({
      pageSize,
      isByRow: true,
      fetch: async () => {
        const before = this.cursor();
        const page = await orders.getTravels(
          { ...before, PageIndex: 1, PageSize: pageSize },
          options,
        );
        const { Trips, InsuranceResult, LastTime } = page;
        const { LastFlightId, LastHotelId, LastTrainId } = page;
        if (this.cursor() === before) {
          this.cursor.set({ LastTime, LastFlightId, LastHotelId, LastTrainId });
        }
        return (Trips ?? []).map((trip) => ({ InsuranceResult, ...trip }));
      },
    });
    inject(IdentityService)
      .getUserChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.restart());
  }

  /** Empty for nobody; after a reload of the app the user is known a little later. */
  override async restart(): Promise<void> {
    if (!isLoggedIn(this.identity())) return this.clear();
    this.cursor.update((cursor) => ({ ...cursor, LastTime: null }));
    await super.restart();
  }
}
