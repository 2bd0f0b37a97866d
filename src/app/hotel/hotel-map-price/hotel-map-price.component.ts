import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { locateOutline } from 'ionicons/icons';
import { reasonOf } from '~/core/helper/dialogs';
import { amountText } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import type { HotelEntity } from '~/core/records/hotels';
import {
  type MapMarker,
  type MapPoint,
  mapWindow,
  type ProviderMap,
} from '~/platform/map/map-provider';
import { MapService, type Position } from '~/platform/map/map.service';
import { HotelListItemComponent } from '../hotel-list-item/hotel-list-item.component';
import type { HotelDayPrice } from '../model/hotel-records';
import { PublicHotelService } from '../public-hotel.service';
import { publicPriceOf } from '../rules/hotel-facts';
import { byPrice, countTip, withDistance } from '../rules/hotels-around';
import type { SearchPoint } from '../rules/search-point';
import { watchDrag } from './map-drag';
import { drawPriceLabel, type PriceLabel } from './price-label';

addIcons({ locateOutline });

const zoomLevel = 16;
/** Where the map begins when nothing else is known. */
const firstPoint = { lng: 121.463599, lat: 31.228954 };
/** The cards come to rest within it. */
const cardRest = 150;

/**
 * The hotels around a point: their prices on the map, their rows below it, each leading to the other.
 * A dragged map loads those around its new centre. What it holds stands beside the locate button.
 */
@Component({
  selector: 'app-hotel-map-price',
  imports: [Ionic, HotelListItemComponent],
  templateUrl: './hotel-map-price.component.html',
  styleUrl: './hotel-map-price.component.css',
  encapsulation: ViewEncapsulation.None, // the provider's map holds the labels
})
export class HotelMapPriceComponent {
  private readonly mapService = inject(MapService);
  private readonly hotelService = inject(PublicHotelService);
  private readonly element = viewChild.required<ElementRef<HTMLElement>>('map');
  private readonly deck = viewChild<ElementRef<HTMLElement>>('deck');

  /** What is searched; a new record loads anew, even of the same point. */
  readonly searchLatLng = input<SearchPoint | null>(null);
  /** Where the user is, once he has asked for it. */
  readonly locate = output<Position>();
  readonly itemClick = output<HotelEntity>();

  protected readonly hotels = signal<readonly HotelDayPrice[]>([]);
  protected readonly hotelCountTip = signal('');
  private readonly map = signal<ProviderMap | undefined>(undefined);
  private readonly labels = signal<readonly (PriceLabel | undefined)[]>([]);
  private readonly marker = signal<MapMarker | undefined>(undefined);
  private readonly drag = signal<ReturnType<typeof watchDrag> | undefined>(undefined);
  /** The load that counts. */
  private readonly running = signal<object | undefined>(undefined);
  private readonly cardTimer = signal<ReturnType<typeof setTimeout> | undefined>(undefined);

  constructor() {
    afterNextRender(() => void this.initBMap());
    effect(() => {
      const point = this.searchLatLng();
      if (this.map()) untracked(() => void this.search(point));
    });
    inject(DestroyRef).onDestroy(() => {
      this.running.set({});
      this.drag()?.end();
      clearTimeout(this.cardTimer());
    });
  }

  /** Back to where the user is. */
  protected async onLocate(): Promise<void> {
    const isWanted = this.awaiting();
    try {
      const position = await this.mapService.getCurrentPositionByBMap();
      if (!isWanted()) return;
      this.centre(position);
      this.locate.emit(position);
      await this.addCenterPointHotelsInfo(position, '您');
    } catch (failure) {
      if (isWanted()) this.hotelCountTip.set(reasonOf(failure));
    }
  }

  /** The cards have been pushed aside: the map follows once they rest. */
  protected onScroll(): void {
    clearTimeout(this.cardTimer());
    this.cardTimer.set(
      setTimeout(() => {
        const deck = this.deck()?.nativeElement;
        if (!deck) return;
        const { scrollLeft } = deck;
        const offsets = [...deck.children].map((card) =>
          Math.abs((card as HTMLElement).offsetLeft - deck.offsetLeft - scrollLeft),
        );
        this.activeOverlayEle(offsets.indexOf(Math.min(...offsets)));
      }, cardRest),
    );
  }

  private async initBMap(): Promise<void> {
    const map = await this.mapService.getBMap(this.element().nativeElement).catch(console.error);
    if (!map) {
      this.hotelCountTip.set('地图加载失败');
      return;
    }
    this.centerAndZoom(map, this.searchLatLng() ?? firstPoint);
    const around = () => void this.addCenterPointHotelsInfo(map.getCenter());
    this.drag.set(watchDrag(map, around));
    this.map.set(map);
  }

  /** Around the searched point, else around the user. */
  private async search(point: SearchPoint | null): Promise<void> {
    if (point) {
      this.centre(point);
      return this.addCenterPointHotelsInfo(point);
    }
    const isWanted = this.awaiting();
    const own = await this.mapService.getMyCurMapPoint().catch(() => undefined);
    if (!isWanted()) return;
    if (!own) return this.addCenterPointHotelsInfo(firstPoint);
    this.centre(own);
    await this.addCenterPointHotelsInfo(own, '您');
    const metres = this.hotels().map((row) => this.metres(own, row) ?? Infinity);
    if (metres.length) this.onShowCurHotel(metres.indexOf(Math.min(...metres)));
  }

  /** Call it before the user is located: whether the map still shows what it did, no other place since. */
  private awaiting(): () => boolean {
    const run = this.running();
    return () => this.running() === run;
  }

  private async addCenterPointHotelsInfo(point: MapPoint, name?: string): Promise<void> {
    const run = {};
    this.running.set(run);
    this.showHotels([]);
    this.hotelCountTip.set('');
    try {
      const reply = await this.hotelService.getCenterPointHotels({ p: point });
      if (this.running() !== run) return;
      this.hotelCountTip.set(countTip(reply));
      const from = name ? undefined : this.searchLatLng();
      this.showHotels(
        byPrice(reply.HotelDayPrices ?? []).map((row) =>
          withDistance(row, name ?? from?.address.street, this.metres(from ?? point, row)),
        ),
      );
    } catch (failure) {
      if (this.running() === run) this.hotelCountTip.set(reasonOf(failure));
    }
  }

  /** Hotels whose place or price is not known have a row, but no label. */
  private showHotels(hotels: readonly HotelDayPrice[]): void {
    const map = this.map();
    for (const label of this.labels()) this.mapService.removeOverlay(map, label?.overlay);
    this.hotels.set(hotels);
    this.labels.set(
      hotels.map((row, index) => {
        const point = pointOf(row);
        const price = publicPriceOf(row);
        if (!map || !point || !price) return undefined;
        return drawPriceLabel(map, point, `￥${amountText(price)}起`, () =>
          this.onShowCurHotel(index),
        );
      }),
    );
    if (hotels.length === 1) this.activeOverlayEle(0);
  }

  private onShowCurHotel(index: number): void {
    this.activeOverlayEle(index);
    const card = this.deck()?.nativeElement.children[index];
    card?.scrollIntoView({ behavior: 'smooth', inline: 'start', block: 'nearest' });
  }

  /** The map moves to the hotel; what moves it is no drag. */
  private activeOverlayEle(index: number): void {
    this.drag()?.hold();
    this.labels().forEach((label, i) => label?.activate(i === index));
    const map = this.map();
    const point = pointOf(this.hotels()[index]);
    if (!map || !point) return;
    const comeNearer = () => {
      map.removeEventListener('tilesloaded', comeNearer);
      map.setZoom(zoomLevel + 1);
    };
    map.addEventListener('tilesloaded', comeNearer);
    this.mapService.panTo(map, point);
  }

  private centre(point: MapPoint): void {
    const map = this.map();
    if (!map) return;
    this.centerAndZoom(map, point);
    this.mapService.removeOverlay(map, this.marker());
    this.marker.set(this.mapService.addMarker(map, point));
  }

  private centerAndZoom(map: ProviderMap, { lng, lat }: MapPoint): void {
    const { BMap } = mapWindow();
    if (BMap) map.centerAndZoom(new BMap.Point(lng, lat), zoomLevel);
  }

  private metres(from: MapPoint, row: HotelDayPrice): number | undefined {
    return this.mapService.getDistance(this.map(), from, pointOf(row));
  }
}

function pointOf(row: HotelDayPrice | undefined): MapPoint | undefined {
  const { Lat, Lng } = row?.Hotel ?? {};
  return Number(Lat) && Number(Lng) ? { lat: Number(Lat), lng: Number(Lng) } : undefined;
}
