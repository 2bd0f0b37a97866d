// What the app uses of the map provider's script, which leaves it in the page's globals.

/** A place in the provider's own degrees (BD-09). */
export interface MapPoint {
  lat: number;
  lng: number;
}

/** The provider's own record of a place, made by `BMap.Point`. Most of its calls pass over any other. */
export interface ProviderPoint extends MapPoint {
  equals(other: ProviderPoint): boolean;
}

/** In pixels; made by `BMap.Size`. */
interface ProviderSize {
  equals(other: ProviderSize): boolean;
}

export interface MapPixel {
  x: number;
  y: number;
}

/** Something drawn on a map at a place. Custom ones extend the provider's `Overlay`. */
export interface MapOverlay {
  /** Draws the element once and gives it. */
  initialize?(map: ProviderMap): HTMLElement;
  /** Puts the element in its place, after every move of the map. */
  draw?(): void;
}

export interface MapMarker extends MapOverlay {
  setIcon(icon: object): void;
  /** `BMAP_ANIMATION_BOUNCE` lets it bounce. */
  setAnimation(animation: unknown): void;
}

/** An event of a map or of one of its controls. */
export interface MapEvent {
  /** Where it was touched. */
  pixel?: MapPixel;
  point?: MapPoint;
  addressComponent?: { cityName?: string };
}

interface EventSource {
  addEventListener(event: string, listener: (event: MapEvent) => void): void;
  removeEventListener(event: string, listener: (event: MapEvent) => void): void;
}

export interface ProviderMap extends EventSource {
  addControl(control: object): void;
  addOverlay(overlay: MapOverlay): void;
  removeOverlay(overlay: MapOverlay): void;
  centerAndZoom(point: ProviderPoint, zoom: number): void;
  setCenter(point: ProviderPoint): void;
  setZoom(zoom: number): void;
  panTo(point: ProviderPoint): void;
  getCenter(): ProviderPoint;
  /** In metres. */
  getDistance(from: ProviderPoint, to: ProviderPoint): number;
  pointToOverlayPixel(point: ProviderPoint): MapPixel;
  getPanes(): { labelPane: HTMLElement };
}

/** The parts of an address as the reverse geocoder names them. */
export interface AddressComponents {
  city: string;
  district: string;
  province: string;
  street: string;
  streetNumber: string;
}

export interface MapAddress {
  city?: string;
  district?: string;
  province?: string;
  street?: string;
  street_number?: string;
}

export interface GeocoderResult {
  addressComponents?: AddressComponents;
  address?: string;
  point?: MapPoint;
}

/** A place that a search has found. */
export interface FoundPlace {
  title: string;
  point: MapPoint;
  isAccurate?: boolean;
}

/** Releases without the documented calls hold the list itself. */
export interface SearchResults {
  getCurrentNumPois?(): number;
  getPoi?(index: number): FoundPlace;
  Br?: FoundPlace[];
}

interface ControlOptions {
  /** A corner, such as `BMAP_ANCHOR_TOP_LEFT`. */
  anchor?: unknown;
  offset?: ProviderSize;
}

export interface MapProvider {
  Map: new (element: HTMLElement) => ProviderMap;
  Point: new (lng: number, lat: number) => ProviderPoint;
  Size: new (width: number, height: number) => ProviderSize;
  Icon: new (
    url: string,
    size: ProviderSize,
    options?: { anchor?: ProviderSize; imageSize?: ProviderSize },
  ) => object;
  Marker?: new (point: ProviderPoint, options?: { icon?: object }) => MapMarker;
  Overlay: { new (): MapOverlay; getZIndex(lat: number): number };
  ScaleControl?: new (options?: ControlOptions) => object;
  GeolocationControl?: new (options?: ControlOptions) => EventSource;
  Geolocation: new () => {
    getCurrentPosition(
      callback: (result?: { point?: MapPoint; address?: MapAddress }) => void,
      options: { enableHighAccuracy: boolean; SDKLocation: boolean },
    ): void;
    getStatus(): number;
  };
  Geocoder: new (options?: { extensions_town?: boolean }) => {
    getLocation(
      point: ProviderPoint,
      callback: (result?: GeocoderResult) => void,
      options?: object,
    ): void;
    getPoint(address: string, callback: (point?: MapPoint) => void, city: string): void;
  };
  LocalCity?: new () => {
    get(callback: (result?: { name?: string; center?: MapPoint }) => void): void;
  };
  LocalSearch: new (
    location: string | ProviderPoint | ProviderMap,
    options: { pageCapacity: number; onSearchComplete: (results?: SearchResults) => void },
  ) => { search(keyword: string, options: { forceLocal: boolean }): void };
  Convertor: new () => {
    translate(
      points: ProviderPoint[],
      from: number,
      to: number,
      callback: (reply: { status: number; points: MapPoint[] }) => void,
    ): void;
  };
}

/** The globals of a page that has loaded the script. */
export interface MapWindow {
  BMap?: MapProvider;
  BMAP_ANIMATION_BOUNCE?: unknown;
  BMAP_STATUS_SUCCESS?: number;
  BMAP_ANCHOR_TOP_LEFT?: unknown;
  BMAP_PROTOCOL?: string;
  BMap_loadScriptTime?: number;
  /** The script calls it when it has loaded. */
  init?: () => void;
}

export const mapWindow = (): MapWindow => window as MapWindow;
