import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { getFirstLetter } from '~/core/helper/first-letter';
import { SharedLoad } from '~/core/load/shared-load';
import type { CountryEntity, TrafficlineEntity } from '~/core/records/places';
import { DeltaList, type DeltaListSource } from './delta-list';

const countryMethod = 'TmcApiHomeUrl-Agent-Country';

const keepFound = { keep: (list: readonly unknown[]) => list.length > 0 };

const bySequence = (one: CountryEntity, other: CountryEntity): number =>
  Number(one.Sequence ?? 0) - Number(other.Sequence ?? 0);

const airports = (method: string, options?: object): DeltaList<TrafficlineEntity> =>
  new DeltaList({
    method,
    stored: ['LastUpdateTime', 'Trafficlines'],
    since: (LastUpdateTime) => ({ LastUpdateTime }),
    received: 'Trafficlines',
    id: ({ Id }) => Id,
    isAskedEachRun: true,
    options,
    prepare: (list) =>
      list.map((airport) => ({ ...airport, FirstLetter: getFirstLetter(airport.CityName) })),
  });

/** The countries as one method of the backend knows them. */
export const countriesOf = (
  method: string,
  calls?: DeltaListSource<CountryEntity>['calls'],
): DeltaList<CountryEntity> =>
  new DeltaList({
    method,
    calls,
    stored: ['lastUpdateTime', 'countries'],
    since: (lastUpdateTime) => ({ lastUpdateTime }),
    received: 'Countries',
    id: ({ Code, Name }) => Code ?? Name,
    options: { IsShowLoading: true, IsRedirctNoAuthorize: false },
    prepare: (list) => list.sort(bySequence),
  });

/** The railway stations as they are stored. */
export interface StationRecord {
  /** In seconds; 0 when nothing is stored. */
  lastUpdateTime: number;
  TrafficLines: TrafficlineEntity[];
}

/** Countries, airports and railway stations. Every caller gets records of its own. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly api = inject(ApiService);

  private readonly domestic = airports(StorageKeys.airports);
  private readonly international = airports(StorageKeys.internationalAirports, {
    IsShowLoading: true,
    LoadingMsg: '正在获取机场数据',
  });
  private readonly countries = countriesOf(countryMethod);
  private readonly stations = new DeltaList<TrafficlineEntity>({
    method: 'TmcApiHomeUrl-Resource-TrainStation',
    storageKey: StorageKeys.trainStations,
    stored: ['lastUpdateTime', 'TrafficLines'],
    since: (time) => (time ? { LastUpdateTime: time } : {}),
    received: 'Trafficlines',
    id: ({ Code }) => Code,
    prepare: (list) =>
      list.map((station) => ({
        ...station,
        FirstLetter: station.Pinyin?.charAt(0).toUpperCase() || getFirstLetter(station.Nickname),
      })),
  });
  private readonly allCountries = new SharedLoad(async () => {
    const request = requestFor(countryMethod, { lastUpdateTime: 0 }, { IsShowLoading: true });
    const reply = await this.api.getPromiseData<{ Countries?: CountryEntity[] } | null>(request);
    return reply?.Countries ?? [];
  }, keepFound);

  readonly getDomesticAirports = (force = false): Promise<TrafficlineEntity[]> =>
    this.domestic.get(force);

  readonly getInternationalAirports = (force = false): Promise<TrafficlineEntity[]> =>
    this.international.get(force);

  /** The domestic airports, then the international ones. */
  readonly getAllLocalAirports = async (force = false): Promise<TrafficlineEntity[]> => {
    if (force) this.api.showLoadingView({ msg: '正在获取机场数据...' });
    try {
      const domestic = await this.domestic.get(force);
      return [...domestic, ...(await this.international.get(force))];
    } finally {
      if (force) this.api.hideLoadingView();
    }
  };

  readonly getStationsAsync = (force = false): Promise<TrafficlineEntity[]> =>
    this.stations.get(force);

  readonly getCachedTrafficLinesAsync = async (): Promise<StationRecord> => {
    const { time, list } = await this.stations.cached();
    return { lastUpdateTime: time, TrafficLines: list };
  };

  /** Stores stations under the time of the record that they belong to, a new one's being now. */
  readonly cacheTrafficLinesAsync = async (
    stations: TrafficlineEntity[],
    { lastUpdateTime }: StationRecord,
  ): Promise<StationRecord> => {
    await this.stations.put(stations, lastUpdateTime || CoreHelper.getTimestamp());
    return this.getCachedTrafficLinesAsync();
  };

  readonly getCountries = (force = false): Promise<CountryEntity[]> => this.countries.get(force);

  /** The whole list anew in every run. */
  readonly getCountriesAsync = async (): Promise<CountryEntity[]> => {
    const list = await this.allCountries.get().catch(() => []);
    return list.map((country) => ({ ...country }));
  };
}
