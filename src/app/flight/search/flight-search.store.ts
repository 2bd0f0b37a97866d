import { inject, Injectable } from '@angular/core';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { IdentityService } from '~/core/identity/identity.service';
import type { TrafficlineEntity } from '~/core/records/places';
import { TabFirstStorage } from '~/core/storage/tab-first-storage';

const beijing: TrafficlineEntity = {
  AirportCityCode: 'BJS',
  CityCode: '1101',
  CityName: '北京',
  Code: 'BJS',
  CountryCode: 'CN',
  EnglishName: 'Beijing',
  Id: '9278',
  Initial: 'bj',
  IsHot: true,
  Name: '北京',
  Nickname: '北京',
  Pinyin: 'Beijing',
  Sequence: 2,
  Tag: 'AirportCity',
};

const shanghai: TrafficlineEntity = {
  AirportCityCode: 'SHA',
  CityCode: '3101',
  CityName: '上海',
  Code: 'SHA',
  CountryCode: 'CN',
  EnglishName: 'Shanghai',
  Id: '9260',
  Initial: '',
  IsHot: true,
  Name: '上海',
  Nickname: '上海',
  Pinyin: 'Shanghai',
  Sequence: 1,
  Tag: 'AirportCity',
};

/** Remembers the last domestic search for the next one. */
@Injectable({ providedIn: 'root' })
export class FlightSearchStore {
  private readonly storage = inject(TabFirstStorage);
  private readonly identityService = inject(IdentityService);

  /** Departure and arrival. */
  async getCities(): Promise<[TrafficlineEntity, TrafficlineEntity]> {
    const keys = await this.keys();
    const [from, to] = await Promise.all(
      keys.map((key) => this.storage.get<TrafficlineEntity>(key)),
    );
    return [from?.Code ? from : beijing, to?.Code ? to : shanghai];
  }

  async setCities(from: TrafficlineEntity, to: TrafficlineEntity): Promise<void> {
    const [fromKey, toKey] = await this.keys();
    await this.storage.set(fromKey, from);
    await this.storage.set(toKey, to);
  }

  async setCity(place: TrafficlineEntity, isFrom: boolean): Promise<void> {
    const [fromKey, toKey] = await this.keys();
    await this.storage.set(isFrom ? fromKey : toKey, place);
  }

  /** Remembers the departure date for whoever is logged in. */
  async cachLastSelectedFlightGoDate(date?: string): Promise<void> {
    const id = await this.userId();
    if (id && date) await this.storage.set(StorageKeys.lastFlightDate(id), date);
  }

  private async userId(): Promise<string> {
    const identity = await this.identityService.getIdentityAsync().catch(() => null);
    return identity?.Id ?? '';
  }

  private async keys(): Promise<[from: string, to: string]> {
    const id = await this.userId();
    return [StorageKeys.fromCity(id), StorageKeys.toCity(id)];
  }
}
