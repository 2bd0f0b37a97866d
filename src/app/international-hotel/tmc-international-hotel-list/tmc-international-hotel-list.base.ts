/*
 * Loads and shows the hotels found for the search that InternationalHotelService holds, and leads
 * on to the screens for text, city and hotel. Entering the screen, a new day, a pull, new dates
 * and changed panels each end in doRefresh or in a check whether it is due. doRefresh notes the
 * service's search key in `loaded` and restarts the paged list, which gets its pages through
 * `fetch`. Comparing that key with the current one tells whether the rows still belong to the
 * search.
 */
import { Directive, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import { stayMoved } from '~/hotel/rules/stay-lapse';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import { entered } from '~/core/screen/entered';
import { ConfigService, type ImageConfig } from '~/core/storage/config.service';
import { onNewDay } from '~/core/time/today';
import type { HotelRowTexts } from '~/hotel/hotel-list-item/hotel-list-item.component';
import type { DateCityTexts } from '~/hotel/list/date-city.component';
import { listParts } from '~/hotel/list/list-parts';
import type { HotelDayPrice } from '~/hotel/model/hotel-records';
import { type PanelTexts, panelTexts } from '~/hotel/panels/panel-texts';
import type { HotelPanelId, HotelPanels } from '~/hotel/rules/hotel-panels';
import { PinFabComponent } from '~/widgets/pin-fab/pin-fab.component';
import { InternationalHotelService } from '../international-hotel.service';
import { interHotelRow } from '~/hotel/rules/hotel-names';
import { interStarPrices } from '../rules/inter-hotel-panels';
import { interPageSize } from '../rules/inter-hotel-request';

/** What the shared template places. */
export const interListParts = [listParts, IonFab, PinFabComponent];

/** How the looks of the list differ. */
export interface InterListLook {
  readonly rowTexts: HotelRowTexts;
  readonly headTexts: Partial<DateCityTexts>;
  readonly panelTexts: PanelTexts;
  /** An open panel closes by its own buttons only. */
  readonly isFirm?: boolean;
}

/**
 * The default look, from which a variant can spread the texts it keeps.
 */
export const interListLook: InterListLook = {
  rowTexts: { branch: '分', rise: '起' },
  headTexts: { placeholder: '关键字/酒店名' },
  panelTexts: { ...panelTexts, Recommended: '推荐排序', PriceStar: '房价/星级' },
};

/** The hotels of a search abroad, page by page. Who comes back finds the list as he left it. */
@Directive()
export abstract class InterHotelListPageBase {
  /**
   * A subclass replaces the whole object, not single texts, so it has to give every required part
   * again.
   */
  protected readonly look: InterListLook = interListLook;
  private readonly hotelService = inject(InternationalHotelService);
  private readonly configService = inject(ConfigService);
  private readonly isEn = inject(LangService).isEn;

  /**
   * requireSync makes toSignal throw unless the source emits at once on subscription; in return
   * the signal is never undefined before a first value.
   */
  protected readonly searchCondition = toSignal(this.hotelService.getSearchConditionSource(), {
    requireSync: true,
  });
  protected readonly panels = toSignal(this.hotelService.getPanelsSource(), { requireSync: true });
  protected readonly starPrices = interStarPrices;
  /** The open panel. */
  protected readonly activeFilter = signal<HotelPanelId | undefined>(undefined);
  protected readonly config = signal<ImageConfig>({});
  protected readonly totalHotels = signal(0);
  /**
   * Pages come in through `fetch` below, and the page size is shared with the request rules. A row
   * without a Hotel has undefined as its id.
   */
  protected readonly hotels = new PagedList<HotelDayPrice>({
    fetch: (page) => this.fetch(page),
    pageSize: interPageSize,
    idOf: ({ Hotel }) => Hotel?.Id,
  });
  /** For which search the list was loaded last. */
  private readonly loaded = signal('');
  /**
   * Set on leaving for the text search, so that the next entry reloads even if the search key is
   * unchanged.
   */
  private readonly isSearchByText = signal(false);
  /**
   * Shared by every way out of this screen, so that quick taps do not open several screens.
   */
  private readonly opening = new SingleRun();
  private readonly content = viewChild(IonContent);

  constructor() {
    entered(() => this.enter());
    onNewDay(() => this.enter()); // a stay that has passed moves on, with its hotels
  }

  /** Loads the list anew; unless `keepFilters`, without what narrowed it. */
  protected async doRefresh(keepFilters = false): Promise<void> {
    // Filters go before the key is taken, so that `loaded` describes the search that is really
    // sent.
    if (!keepFilters) this.hotelService.clearFilters();
    // Must come before restart: `fetch` reads `loaded` to know which search its reply belongs to.
    this.loaded.set(this.hotelService.searchKey());
    this.totalHotels.set(0);
    // The load starts before the scrolling and is awaited after it, so the two run side by side
    // and the request does not wait for the animation.
    const load = this.hotels.restart();
    await this.content()?.scrollToTop();
    await load;
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    // The refresher is closed first, so its spinner does not stay for the whole load. The refresh
    // that follows drops the filters.
    await event.target.complete();
    await this.doRefresh();
  }

  /** New dates are a new search. */
  protected async onChangeDate(): Promise<void> {
    await this.hotelService.openCalendar();
    // A calendar left without a change of the search key costs no request and keeps the filters; a
    // changed key reloads without them.
    if (this.isStale()) await this.doRefresh();
  }

  protected onSearchText(): void {
    this.isSearchByText.set(true);
    this.open('tmc-international-hotel-combo-search');
  }

  protected onClearText(): void {
    const condition = this.hotelService.getSearchCondition();
    // A copy with null goes to the service, so the other search values stay, and the reload keeps
    // the panels' filters.
    this.hotelService.setSearchConditionSource({ ...condition, searchText: null });
    void this.doRefresh(true);
  }

  protected onChangeCity(): void {
    this.open('tmc-international-hotel-select-city');
  }

  protected onPanels(panels: HotelPanels): void {
    // The service must have the new panels before the reload, which asks it for the hotels.
    this.hotelService.setPanels(panels);
    void this.doRefresh(true);
  }

  protected onViewHotel({ Hotel }: HotelDayPrice): void {
    this.open('tmc-international-hotel-detail', { hotelId: Hotel?.Id });
  }

  private enter(): void {
    this.activeFilter.set(undefined);
    // Renewed before isStale is asked, so that a key changed by the moved stay leads to a reload
    // in this same entry.
    if (this.hotelService.renewStay()) void CoreHelper.alert(stayMoved);
    // Due after a text search, for another search key, or with no rows, as on the first entry or
    // after an empty result. Otherwise the rows and the total stay as they were.
    const isDue = this.isSearchByText() || this.isStale() || !this.hotels.items().length;
    // Cleared only after it was read above, so that one text search forces one reload.
    this.isSearchByText.set(false);
    if (isDue) void this.doRefresh(true);
  }

  private open(path: string, query?: object): void {
    this.activeFilter.set(undefined); // left open, it would take the next press of back
    void this.opening.run(() => CoreHelper.open(path, query));
  }

  private isStale(): boolean {
    return this.hotelService.searchKey() !== this.loaded();
  }

  private async fetch(page: number): Promise<readonly HotelDayPrice[]> {
    // Remembered before the first await, since a newer search can change `loaded` while this reply
    // is on its way.
    const search = this.loaded();
    const reply = await this.hotelService.getHotelList(page);
    const config = await this.configService.getConfigAsync();
    // `||` rather than `??`, so that an empty picture address in the reply also falls back to the
    // configured one.
    const DefaultImageUrl = reply.HotelDefaultImg || config.DefaultImageUrl;
    this.config.set({ ...config, DefaultImageUrl });
    // A late reply for another key must not overwrite the newer total. If A is asked, then B, and
    // A answers last, B's count stays.
    if (search === this.loaded()) this.totalHotels.set(reply.DataCount ?? 0);
    // A reply without hotels gives an empty page instead of failing.
    return (reply.HotelDayPrices ?? []).map((hotel) => interHotelRow(hotel, this.isEn));
  }
}
