import { Injectable } from '@angular/core';
import type { FoundPlace, GeocoderResult, MapAddress, MapMarker, MapOverlay } from './map-provider';
import { type MapPoint, type MapProvider, mapWindow, type ProviderMap } from './map-provider';

export interface Position extends MapPoint {
  /** As the provider names the city. */
  cityName: string;
  province?: string;
  address?: MapAddress;
}

export interface PositionInfo {
  position: Position;
}

const notBuilt = (): never => {
  throw new Error('The map service is not built yet');
};

/** Maps, the user's position and places, by the map provider's script. */
@Injectable({ providedIn: 'root' })
export class MapService {
  /** The provider's script, once it has loaded. */
  static get BMap(): MapProvider | undefined {
    return mapWindow().BMap;
  }

  /** A new map in the element; nothing when the script cannot be loaded. */
  async getBMap(_element: HTMLElement): Promise<ProviderMap | undefined> {
    return notBuilt();
  }

  /** Where the user is, with city and address; null when that is not to be found out. */
  async getMyPositionInfo(): Promise<PositionInfo | null> {
    return notBuilt();
  }

  async getCurrentCityPosition(): Promise<PositionInfo | undefined> {
    return notBuilt();
  }

  async getMyCurMapPoint(): Promise<MapPoint | undefined> {
    return notBuilt();
  }

  /** Places by a word, within a city, around a point or on a map. */
  async bMapLocalSearch(
    _keyword: string,
    _location: string | MapPoint | ProviderMap,
    _forceLocal = false,
  ): Promise<FoundPlace[] | null> {
    return notBuilt();
  }

  async geocoderGetPoint(_address: string, _city: string): Promise<MapPoint | null | undefined> {
    return notBuilt();
  }

  async geocoderGetLocation(
    _point: MapPoint,
    _options?: object,
  ): Promise<GeocoderResult | null | undefined> {
    return notBuilt();
  }

  /** A GPS point in the provider's degrees. */
  async convertPoint(_point: MapPoint): Promise<MapPoint> {
    return notBuilt();
  }

  /** The provider's degrees in those of other map apps (GCJ-02). */
  bMapTransqqMap(_lng: number, _lat: number): { longitude: number; latitude: number } {
    return notBuilt();
  }

  qqMapTransBMap(_lng: number, _lat: number): MapPoint {
    return notBuilt();
  }

  /** In metres; nothing when an argument is missing. */
  getDistance(_map?: ProviderMap, _from?: MapPoint, _to?: MapPoint): number | undefined {
    return notBuilt();
  }

  /** A new bouncing marker. */
  addMarker(_map?: ProviderMap, _point?: MapPoint): MapMarker | undefined {
    return notBuilt();
  }

  setCenter(_map: ProviderMap, _point: MapPoint): void {
    notBuilt();
  }

  panTo(_map?: ProviderMap, _point?: MapPoint): void {
    notBuilt();
  }

  removeOverlay(_map?: ProviderMap, _overlay?: MapOverlay): void {
    notBuilt();
  }
}
