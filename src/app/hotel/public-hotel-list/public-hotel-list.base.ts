import { DestroyRef, Directive, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { listOutline, mapOutline } from 'ionicons/icons';
import { ApiService } from '~/core/api/api.service';
import type { HotelEntity } from '~/core/records/hotels';
import type { Entering } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { within } from '~/core/time/within';
import type { HotelRowLook } from '~/hotel/hotel-list-item/hotel-list-item.component';
import { HotelListBase, type HotelListOptions } from '~/hotel/list/hotel-list.base';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { cityNamed } from '~/hotel/rules/hotel-city';
import { bestPlace, placePath, type SearchPoint } from '~/hotel/rules/search-point';
import type { Position } from '~/platform/map/map.service';
import { MapService } from '~/platform/map/map.service';

addIcons({ listOutline, mapOutline });

/** How long the screen stays covered while the map provider looks for a place. */
const patience = 10_000;
/** How long for its search alone: where that never answers, there is time left to ask by address. */
const searchPatience = 6000;

/** How the looks of the individual users' list differ. */
export interface PublicHotelListLook {
  readonly row: HotelRowLook;
  readonly isCityInside?: boolean;
}

/** The hotels for individual users: as a list, or around a point of a map. */
@Directive()
export abstract class PublicHotelListPageBase extends HotelListBase<PublicHotelService> {
  protected abstract readonly look: PublicHotelListLook;
  private readonly map = inject(MapService);
  private readonly apiService = inject(ApiService);

  protected readonly viewType = signal<'list' | 'map'>('list');
  /** What the map looks around. A new record, even of the same point, loads its hotels anew. */
  protected readonly searchLatLng = signal<SearchPoint | null>(null);

  constructor() {
    super();
    // The next search begins without the keyword of this one.
    inject(DestroyRef).onDestroy(() => {
      const search = this.hotelService.getSearchHotelModel();
      this.hotelService.setSearchHotelModelSource({ ...search, searchText: null });
    });
  }

  protected override injectOptions(): HotelListOptions<PublicHotelService> {
    return {
      service: inject(PublicHotelService),
      pageSize: 10,
      keyword: () => ['public-hotel-searchtext'],
      detail: ({ Hotel }) => [
        'public-hotel-detail',
        { kw: this.searchHotelModel().searchText?.Text ?? '', id: Hotel?.Id, hotelId: Hotel?.Id },
      ],
    };
  }

  protected override enter(query: Params, why: Entering): void {
    if (query['viewType'] === 'map' || query['viewType'] === 'list') {
      this.viewType.set(query['viewType']);
    }
    super.enter(query, why);
  }

  /** The same city begins anew, too. */
  protected override async onCityClick(): Promise<void> {
    if (await this.hotelService.onSelectCity({ isShow: true })) await this.doRefresh();
  }

  /** In the map view what is loaded anew are the hotels on the map. */
  protected override async load(): Promise<void> {
    if (this.viewType() === 'list') return super.load();
    this.hotels.clear(); // the rows are for an earlier search
    this.setLoaded(''); // who leaves before the map has followed is shown it when he comes back
    if (await this.openMap()) this.setLoaded();
  }

  protected async onToggleViewType(): Promise<void> {
    if (this.viewType() === 'list') {
      await this.openMap();
      return;
    }
    this.viewType.set('list');
    if (this.isStale() || !this.hotels.items().length) await this.doRefresh(true);
  }

  protected onTap(Hotel: HotelEntity): void {
    void this.goToDetail({ Hotel });
  }

  /** The map found the user in another city: that is searched now. */
  protected async onLocateMyPos({ lat, lng, cityName }: Position): Promise<void> {
    const { destinationCity } = this.searchHotelModel();
    if (!cityName || (destinationCity && cityNamed(cityName, [destinationCity]))) return;
    const isHere = stillHere();
    const city = await this.hotelService.getCityByMap({ lat, lng }).catch(() => null);
    if (!city || !isHere() || this.viewType() === 'list') return;
    this.hotelService.chooseCity(city);
    this.setLoaded(); // who comes back finds the map here
    this.hotels.clear();
    this.searchLatLng.set({ lat, lng, address: { street: '您' } });
  }

  /**
   * The map opens where something is searched; until that is found, it looks anew where it is. Who has
   * left the screen, the view or the search meanwhile keeps what he sees: false.
   */
  private async openMap(): Promise<boolean> {
    const isWanted = this.awaiting();
    this.apiService.showLoadingView({ msg: '请稍后...' });
    const search = this.initSearchLatLng().catch(console.error);
    const point = await within(patience, search, () => undefined);
    this.apiService.hideLoadingView();
    if (!isWanted()) return false;
    this.searchLatLng.update((former) => point || (former && { ...former }));
    this.viewType.set('map');
    const isStillWanted = this.awaiting();
    if (!point) void search.then((late) => late && isStillWanted() && this.searchLatLng.set(late));
    return true;
  }

  /** Call it before a wait: whether the user still sees the same view of the same search. */
  private awaiting(): () => boolean {
    const isHere = stillHere();
    const shown = () => this.viewType() + this.hotelService.searchKey();
    const before = shown();
    return () => isHere() && shown() === before;
  }

  /** Finds the chosen place, else the city. */
  private async initSearchLatLng(): Promise<SearchPoint | undefined> {
    const city = this.searchHotelModel().destinationCity?.Name ?? '';
    const path = placePath(this.panels(), this.conditionModel());
    const keyword = path.join(' ') || city;
    await this.map.initBMap(); // its searches give nothing before
    const search = this.map.bMapLocalSearch(keyword, city, true);
    const places = await within(searchPatience, search, () => null);
    const street = path.at(-1);
    const point =
      bestPlace(places, street) ??
      (places?.length ? undefined : await this.map.geocoderGetPoint(keyword, city)) ??
      places?.[0]?.point;
    return point && { lat: point.lat, lng: point.lng, address: { street } };
  }
}
