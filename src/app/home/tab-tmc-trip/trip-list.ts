import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { readVariables } from '~/core/helper/variables';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { isLoggedIn } from '~/core/identity/roles';
import { PagedList } from '~/core/load/paged-list';
import type { TripEntity } from '~/core/records/trip';

/** Where the next page starts; the server's business. */
interface TripCursor {
  LastTime?: string | null;
  LastFlightId?: string | null;
  LastHotelId?: string | null;
  LastTrainId?: string | null;
}

interface TripPage extends TripCursor {
  Trips?: TripEntity[] | null;
  /** Of every trip that has none of its own. */
  InsuranceResult?: unknown;
}

const pageSize = 10;

/** The coming trips of the user, in the server's order. For the fields of screens. */
export class TripList extends PagedList<TripEntity> {
  private readonly identity = currentIdentity();
  private readonly cursor = signal<TripCursor>({});

  /** How the server calls the list differs by the kind of user. */
  constructor(method: string) {
    const api = inject(ApiService);
    super({
      pageSize,
      fetch: async () => {
        const before = this.cursor();
        const data = { ...before, PageIndex: 1, PageSize: pageSize };
        const request = requestFor(method, data, { IsRedirctNoAuthorize: false });
        const page = (await api.getPromiseData<TripPage | null>(request)) ?? {};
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

/** Cars have no card, and a flight that the customer refunds by himself shows no more. */
export const hasCard = ({ Type, Variables }: TripEntity): boolean =>
  Type === 'Flight'
    ? !readVariables(Variables)['IsCustomApplyRefund']
    : Type === 'Train' || Type === 'Hotel';
