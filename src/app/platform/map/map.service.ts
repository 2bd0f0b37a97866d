import { Injectable } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { startParams } from '~/core/start/start-params';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { within } from '~/core/time/within';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { fromOtherMaps, toOtherMaps } from './degrees';
import * as calls from './map-calls';
import {
  type AddressComponents,
  type FoundPlace,
  type GeocoderResult,
  type MapMarker,
  type MapOverlay,
  type MapPoint,
  type MapProvider,
  mapWindow,
  type ProviderMap,
  type ProviderPoint,
} from './map-provider';
import { loadMapScript } from './map-script';

export type { Position } from './map-calls';

export interface PositionInfo {
  position: calls.Position;
}

const noMap = '地图加载失败';

/**
 * Maps, the user's position and places. The map provider's script is loaded when it is first needed,
 * once in a run; without it there are no maps, and answers are empty.
 */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly script = new SharedLoad(loadMapScript);
  private readonly locating = new SharedLoad(() => this.locate(), { keep: false });
  private readonly positioning = new SharedLoad(() => this.findPosition(), { keep: false });

  /** The provider's script, once it has loaded. */
  static get BMap(): MapProvider | undefined {
    return mapWindow().BMap;
  }

  checkIfWindowHasBMapObj(): boolean {
    return !!MapService.BMap;
  }

  async initBMap(): Promise<MapProvider | undefined> {
    if (CoreHelper.CONFIG.isDisableGeolocation) return undefined;
    await this.script.get();
    return MapService.BMap;
  }

  /** A new map in the element; nothing when the script cannot be loaded. */
  async getBMap(element: HTMLElement): Promise<ProviderMap | undefined> {
    const BMap = await this.initBMap();
    return BMap && new BMap.Map(element);
  }

  /** Where the user is, with city and address; null when that is not to be found out. */
  getMyPositionInfo(): Promise<PositionInfo | null> {
    return this.positioning.get();
  }

  /** The same for searches by city; a failure means no position. */
  async getCurrentCityPosition(): Promise<PositionInfo | undefined> {
    const info = await this.getMyPositionInfo().catch(console.warn);
    return info ?? undefined;
  }

  /** Where the user is, as a bare point. */
  async getMyCurMapPoint(): Promise<MapPoint | undefined> {
    try {
      const isMini = await CoreHelper.isWechatMiniAsync();
      const point =
        (isMini && (await this.pointInWechat())) ||
        (await this.getCurrentPositionByBMap().catch(() => undefined)) ||
        (await this.getMyPositionInfo())?.position;
      return point && { lat: point.lat, lng: point.lng };
    } catch (failure) {
      console.warn(failure);
      return undefined;
    }
  }

  /** Where the device is, by the provider; rejects with why that is not known. */
  getCurrentPositionByBMap(): Promise<calls.Position> {
    return this.locating.get();
  }

  /** The city that the network's address belongs to. */
  async getPosByBMapIp(): Promise<calls.Position | null> {
    const BMap = await this.initBMap();
    return BMap ? calls.cityOfNetwork(BMap) : null;
  }

  /** The address at a point. */
  async getAddressComponents(point: MapPoint): Promise<AddressComponents | null> {
    const BMap = await this.initBMap();
    return BMap ? calls.addressAt(BMap, point) : null;
  }

  /** Places by a word, within a city, around a point or on a map. */
  async bMapLocalSearch(
    keyword: string,
    location: string | ProviderPoint | ProviderMap,
    forceLocal = false,
  ): Promise<FoundPlace[] | null> {
    const { BMap } = MapService;
    return BMap ? calls.searchPlaces(BMap, keyword, location, forceLocal) : null;
  }

  async geocoderGetPoint(address: string, city: string): Promise<MapPoint | null | undefined> {
    const { BMap } = MapService;
    return BMap && calls.pointAt(BMap, address, city);
  }

  async geocoderGetLocation(
    point: MapPoint,
    options?: object,
  ): Promise<GeocoderResult | null | undefined> {
    const { BMap } = MapService;
    return BMap && calls.placeAt(BMap, point, options);
  }

  /** A GPS point in the provider's degrees. */
  async convertPoint(point?: MapPoint): Promise<MapPoint> {
    if (!point) throw '要转换的point不存在';
    const BMap = await this.initBMap();
    if (!BMap) throw noMap;
    return calls.fromGps(BMap, point);
  }

  /** The provider's degrees in those of other map apps (GCJ-02). */
  readonly bMapTransqqMap = toOtherMaps;
  readonly qqMapTransBMap = fromOtherMaps;

  /** In metres; nothing when an argument is missing. */
  getDistance(map?: ProviderMap, from?: MapPoint, to?: MapPoint): number | undefined {
    const { BMap } = MapService;
    if (!BMap || !map || !from || !to) return undefined;
    return map.getDistance(calls.pointOf(BMap, from), calls.pointOf(BMap, to));
  }

  /** A new bouncing marker. */
  addMarker(map?: ProviderMap, point?: MapPoint): MapMarker | undefined {
    const { BMap, BMAP_ANIMATION_BOUNCE } = mapWindow();
    if (!BMap?.Marker || !map || !point) return undefined;
    const marker = new BMap.Marker(calls.pointOf(BMap, point));
    map.addOverlay(marker);
    marker.setAnimation(BMAP_ANIMATION_BOUNCE);
    return marker;
  }

  setCenter(map: ProviderMap, point: MapPoint): void {
    const { BMap } = MapService;
    if (BMap) map.setCenter(calls.pointOf(BMap, point));
  }

  panTo(map?: ProviderMap, point?: MapPoint): void {
    const { BMap } = MapService;
    if (BMap && point) map?.panTo(calls.pointOf(BMap, point));
  }

  removeOverlay(map?: ProviderMap, overlay?: MapOverlay): void {
    if (overlay) map?.removeOverlay(overlay);
  }

  private async locate(): Promise<calls.Position> {
    const BMap = await this.initBMap();
    if (!BMap) throw noMap;
    return calls.locate(BMap);
  }

  private async findPosition(): Promise<PositionInfo | null> {
    if (CoreHelper.isApp() && CoreHelper.isAndroid) await prepareAndroid();
    const position = (await CoreHelper.isWechatMiniAsync())
      ? await this.pointInWechat()
      : await this.getCurrentPositionByBMap().catch((failure) => {
          console.warn(failure);
          return this.getPosByBMapIp();
        });
    if (!position?.lat || !position.lng) return null;
    return { position: await this.withAddress({ cityName: '', ...position }) };
  }

  /** Adds the address at the point when the city is missing there. */
  private async withAddress(position: calls.Position): Promise<calls.Position> {
    if (position.address?.city) return position;
    const components = await this.getAddressComponents(position);
    if (!components) return position;
    return {
      ...position,
      cityName: position.cityName || components.city,
      province: components.province,
      address: calls.addressOf(components),
    };
  }

  /** WeChat gives GPS degrees, and so does the mini program in the address that it opens. */
  private async pointInWechat(): Promise<MapPoint | undefined> {
    const point = (await wxGetLocation()) ?? pointOf(startParams['lat'], startParams['lng']);
    return point && this.convertPoint(point).catch(() => point);
  }
}

/** Android asks for the right; without it, or with location off, the network still tells the city. */
async function prepareAndroid(): Promise<void> {
  const { AndroidPermission, Permissions } = PluginHelper;
  await AndroidPermission.requestPermission({ name: Permissions.ACCESS_FINE_LOCATION }).catch(
    console.warn,
  );
  const state = await AndroidPermission.checkLocationEnabled().catch(() => undefined);
  if (state?.locationEnabled) return;
  void CoreHelper.toast('您尚未开启定位，定位功能可能不能准确定位当前位置！', 3000, 'middle');
}

async function wxGetLocation(): Promise<MapPoint | undefined> {
  const place = async () => {
    await WechatHelper.ready();
    return new Promise<MapPoint | undefined>((resolve) =>
      wechatSdk()!.getLocation({
        type: 'wgs84',
        success: ({ latitude, longitude }) => resolve(pointOf(latitude, longitude)),
        cancel: () => resolve(undefined),
        fail: () => resolve(undefined),
      }),
    );
  };
  return within(25_000, place(), () => undefined).catch(() => undefined);
}

function pointOf(lat?: number | string, lng?: number | string): MapPoint | undefined {
  const point = { lat: Number(lat), lng: Number(lng) };
  return point.lat && point.lng ? point : undefined;
}
