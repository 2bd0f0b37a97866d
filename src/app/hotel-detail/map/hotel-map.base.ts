import { computed, Directive, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { locateOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { HotelEntity } from '~/core/records/hotels';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { MapComponent } from '~/widgets/map/map.component';

addIcons({ locateOutline });

/** What the shared template places. */
export const hotelMapImports = [BackButtonComponent, Ionic, MapComponent];

type PlacedHotel = Pick<HotelEntity, 'Name' | 'Lat' | 'Lng'>;

/** Where a hotel lies. */
@Directive()
export abstract class HotelMapBase {
  protected readonly hotel = signal<PlacedHotel | undefined>(undefined);
  private readonly reloads = signal(0);
  /** A new record each time the map is to come back to the hotel. */
  protected readonly latLng = computed(() => {
    this.reloads();
    const { Lat, Lng } = this.hotel() ?? {};
    return Lat && Lng ? { lat: Number(Lat), lng: Number(Lng) } : undefined;
  });

  constructor() {
    const find = this.injectHotel();
    entered((query) => this.hotel.set(find(query)));
  }

  /** How to know the hotel that the screen was opened for. */
  protected abstract injectHotel(): (query: Params) => PlacedHotel | undefined;

  protected onReload(): void {
    this.reloads.update((reloads) => reloads + 1);
  }
}
