import { Directive, effect, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { stayMoved } from '~/hotel/rules/stay-lapse';
import { CoreHelper } from '~/core/helper/core-helper';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import { entered, type Entering } from '~/core/screen/entered';
import { ConfigService, type ImageConfig } from '~/core/storage/config.service';
import { onNewDay } from '~/core/time/today';
import { placesMissing } from '~/pickers/places/places-on-offer';
import type { HotelSearchBase } from '../booking/hotel-search.base';
import type { HotelDayPrice } from '../model/hotel-records';
import type { HotelPanelId, HotelPanels } from '../rules/hotel-panels';

/** What the list of one kind of user goes by. */
export interface HotelListOptions<S extends HotelSearchBase> {
  readonly service: S;
  readonly pageSize: number;
  /** The screen on which a keyword is chosen, with the one to begin with. */
  keyword(present: string): [path: string, query?: Params];
  /** The screen about one hotel, with what it is told. */
  detail(row: HotelDayPrice): [path: string, query: Params];
}

/**
 * The hotels of a search, page by page. What is searched belongs to the hotel service of the list's
 * users; whoever comes back finds the list as he left it, unless that has changed meanwhile.
 */
@Directive()
export abstract class HotelListBase<S extends HotelSearchBase> {
  private readonly options: HotelListOptions<S> = this.injectOptions();
  protected readonly hotelService: S = this.options.service;
  private readonly configService = inject(ConfigService);

  protected readonly searchHotelModel = toSignal(this.hotelService.getSearchHotelModelSource(), {
    requireSync: true,
  });
  protected readonly panels = toSignal(this.hotelService.getPanelsSource(), { requireSync: true });
  protected readonly conditionModel = toSignal(this.hotelService.getConditionModelSource());
  /** The open panel. */
  protected readonly activeFilter = signal<HotelPanelId | undefined>(undefined);
  protected readonly config = signal<ImageConfig>({});

  protected readonly hotels = new PagedList<HotelDayPrice>({
    fetch: (page) => this.fetch(page),
    pageSize: this.options.pageSize,
    idOf: ({ Hotel }) => Hotel?.Id,
  });
  /** For which search the list was loaded last. */
  private readonly loaded = signal('');
  /** What opens another screen runs one at a time, however often it is tapped. */
  protected readonly opening = new SingleRun();
  private readonly content = viewChild(IonContent);

  /** Why the places and filters of the city are not to be had yet. */
  protected readonly lacking = signal('');

  constructor() {
    entered((query, why) => this.enter(query, why));
    onNewDay(() => this.enter({}, 'returned')); // a stay that has passed moves on, with its hotels
    effect(() => {
      const panel = this.activeFilter();
      if (panel === 'Location' || panel === 'Filter') void this.fetchConditions();
    });
  }

  protected abstract injectOptions(): HotelListOptions<S>;

  /** The user enters the screen. */
  protected enter(_query: Params, why: Entering): void {
    this.activeFilter.set(undefined);
    if (this.hotelService.renewStay()) void CoreHelper.alert(stayMoved);
    void this.hotelService.getConditions();
    if (why === 'created' || this.isStale()) void this.doRefresh(true);
  }

  /** Loads the list anew; unless `keepQuery`, without what the panels and the keyword narrowed. */
  protected async doRefresh(keepQuery = false): Promise<void> {
    this.activeFilter.set(undefined);
    if (!keepQuery) this.hotelService.startSearch();
    this.setLoaded();
    const load = this.load();
    await this.content()?.scrollToTop();
    await load;
  }

  protected load(): Promise<void> {
    return this.hotels.restart();
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await event.target.complete();
    await this.doRefresh();
  }

  protected onPanels(panels: HotelPanels): void {
    this.hotelService.setPanels(panels);
    void this.doRefresh(true);
  }

  protected async onCityClick(): Promise<void> {
    await this.hotelService.onSelectCity({ isShow: true });
    if (this.isStale()) await this.doRefresh();
  }

  /** New dates are a new search. */
  protected async onDateChange(): Promise<void> {
    const days = await this.hotelService.openCalendar();
    if (days?.length === 2) await this.doRefresh();
  }

  protected async onSearchByText(): Promise<void> {
    this.activeFilter.set(undefined); // left open, it would take the next press of back
    const kw = this.searchHotelModel().searchText?.Text ?? '';
    await this.opening.run(() => CoreHelper.open(...this.options.keyword(kw)));
  }

  protected async goToDetail(row: HotelDayPrice): Promise<void> {
    if (!row.Hotel) return;
    await this.opening.run(() => CoreHelper.open(...this.options.detail(row)));
  }

  /** What is shown from now on is for the present search. */
  protected setLoaded(search = this.hotelService.searchKey()): void {
    this.loaded.set(search);
  }

  protected isStale(): boolean {
    return this.hotelService.searchKey() !== this.loaded();
  }

  /** They may have failed to come with the list. */
  private async fetchConditions(): Promise<void> {
    this.lacking.set('正在加载...');
    const found = await this.hotelService.getConditions();
    this.lacking.set(found ? '' : placesMissing);
  }

  private async fetch(PageIndex: number): Promise<readonly HotelDayPrice[]> {
    const page = { panels: this.panels(), PageIndex, PageSize: this.options.pageSize };
    const reply = await this.hotelService.getHotelList(page);
    const config = await this.configService.getConfigAsync();
    const DefaultImageUrl = reply.HotelDefaultImg || config.DefaultImageUrl;
    this.config.set({ ...config, DefaultImageUrl });
    return reply.HotelSearchResultDtoList ?? reply.HotelDayPrices ?? [];
  }
}
