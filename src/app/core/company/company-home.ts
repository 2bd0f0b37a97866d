/*
 * Loads the menu, banners, notices, trips, waiting tasks, goods and recommended hotels for a
 * company user's home. Most methods send one request through `ApiService` and hand on its reply,
 * while the menu goes through a `WorkbenchStore` and the hotels through `userLoad`. The identity
 * and the agent role decide at each call which menu is fetched and whether hotels are asked for at
 * all. Failed requests reach the caller, except for banners.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { currentIdentity } from '~/core/identity/current-identity';
import { isLoggedIn } from '~/core/identity/roles';
import { userLoad } from '~/core/load/user-load';
import type { MmsGoodsEntity } from '~/core/records/shop';
import type { TripEntity } from '~/core/records/trip';
import { Company } from './company';
import type {
  Banner,
  Notice,
  RecommendedHotels,
  RecommendHotelQuery,
  WorkbenchGroup,
} from './company.records';
import { HrService } from './hr.service';
import { WorkbenchStore } from './workbench-store';

/**
 * Whoever looks for the last page by its length relies on this number: 45 notices come as 20, 20
 * and 5, but 40 are followed by an empty page.
 */
const pageSize = 20;

/** What the home of a company user shows. */
@Injectable({ providedIn: 'root' })
export class CompanyHome {
  private readonly api = inject(ApiService);
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  /**
   * Kept as a function and called at each use, so that a customer chosen later is noticed.
   */
  private readonly identity = currentIdentity();
  private readonly workbenches = new WorkbenchStore({
    method: 'TmcApiHomeUrl-Workbench-Load',
    company: 'TmcId',
    // The `tmc` part keeps this menu apart from the one under `StorageKeys.workbenches`, which has
    // the same identity id in front.
    storageKey: (identityId) => `${identityId}_tmc_workbenches_cache_key`,
  });
  private readonly hotels = userLoad(
    (query: RecommendHotelQuery) => this.loadRecommendedHotels(query),
    {
      // False for a null reply as well as for a missing or empty hotel list.
      keep: (reply) => !!reply?.HotelDayPrices?.length,
      key: ({ CityCode, PageIndex }) => [CityCode, PageIndex],
    },
  );

  /**
   * Field initialisers run from top to bottom, so `workbenches` must stay above this line.
   */
  readonly workbenchesUpdatedSource = this.workbenches.updated;

  /** An agent who has not chosen a customer yet sees the menu of the own company. */
  readonly getWorkbenches = (force = false): Promise<WorkbenchGroup[] | null> =>
    this.company.isAgent() && !this.identity()?.Numbers?.TmcId
      ? this.hrService.getWorkbenches(force)
      : this.workbenches.get(force);

  readonly getBanners = async (): Promise<Banner[]> => {
    try {
      // The `await` has to stay inside the `try`: a promise returned without it would fail past
      // the `catch`.
      return (await this.api.getPromiseData<Banner[] | null>(requestFor(Methods.banners))) ?? [];
    } catch {
      return []; // the home does without
    }
  };

  /** Pages of 20, from 0; a shorter one is the last. */
  readonly getAgentNotices = async (pageIndex: number): Promise<Notice[]> => {
    const data = { PageIndex: pageIndex, PageSize: pageSize };
    return (
      (await this.api.getPromiseData<Notice[] | null>(requestFor(Methods.notices, data))) ?? []
    );
  };

  readonly getNoticeDetail = (id: string): Promise<Notice> =>
    this.api.getPromiseData(requestFor(Methods.noticeDetail, { Id: id }, { IsShowLoading: true }));

  /** The trips ahead, the next one first. */
  readonly getTripList = (): Promise<{ Trips?: TripEntity[] }> => {
    // The first page with no last trip to continue from; up to 100 trips are asked for at once.
    const start = { PageIndex: 1, LastTime: null, LastFlightId: null, LastTrainId: null };
    const data = { ...start, PageSize: 100 };
    return this.api.getPromiseData(
      requestFor(Methods.trips, data, { IsRedirctNoAuthorize: false }),
    );
  };

  readonly getAccountWaitingTasks = (): Promise<{ DataCount?: number }> =>
    this.api.getPromiseData(
      requestFor(Methods.waitingTasks, undefined, { IsRedirctNoAuthorize: false }),
    );

  /** Goods that points can buy. */
  readonly getIntegral = async (query: {
    /**
     * `PageIndex: 0` is added after the caller's values, so this asks for the first page only.
     */
    Tag: string;
    PageSize: number;
  }): Promise<MmsGoodsEntity[]> =>
    (await this.api.getPromiseData<MmsGoodsEntity[] | null>(
      requestFor(Methods.goods, { ...query, PageIndex: 0 }),
    )) ?? [];

  /** Null for agents, and for nobody. */
  readonly getRecommendHotel = async (
    query: RecommendHotelQuery,
  ): Promise<RecommendedHotels | null> =>
    isLoggedIn(this.identity()) && !this.company.isAgent() ? this.hotels.get(query) : null;

  /**
   * Reached only through `hotels`, after `getRecommendHotel` has turned away agents and users who
   * are not logged in.
   */
  private loadRecommendedHotels({
    PageSize,
    CityCode,
    SearchDate,
  }: RecommendHotelQuery): Promise<RecommendedHotels | null> {
    const data = { PageIndex: 0, PageSize, CityCode, SearchDate };
    return this.api.getPromiseData(
      requestFor('TmcApiHotelUrl-Home-RecommendHotel', data, {
        IsRedirctNoAuthorize: false,
        IsRedirctLogin: false,
      }),
    );
  }
}
