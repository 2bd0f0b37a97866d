// What the app uses of the map provider's script, which leaves it in the page's globals.

/** A place in the provider's own degrees (BD-09). */
export interface MapPoint {
  lat: number;
  lng: number;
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
  centerAndZoom(point: MapPoint, zoom: number): void;
  setCenter(point: MapPoint): void;
  setZoom(zoom: number): void;
  panTo(point: MapPoint): void;
  getCenter(): MapPoint;
  /** In metres. */
  getDistance(from: MapPoint, to: MapPoint): number;
  pointToOverlayPixel(point: MapPoint): MapPixel;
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

interface ControlOptions {
  /** A corner, such as `BMAP_ANCHOR_TOP_LEFT`. */
  anchor?: unknown;
  offset?: object;
}

export interface MapProvider {
  Map: new (element: HTMLElement) => ProviderMap;
  Point: new (lng: number, lat: number) => MapPoint;
  Icon: new (
    url: string,
    size: object,
    options?: { anchor?: object; imageSize?: object },
  ) => object;
  Marker?: new (point: MapPoint, options?: { icon?: object }) => MapMarker;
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
      point: MapPoint,
      callback: (result?: GeocoderResult) => void,
      options?: object,
    ): void;
    getPoint(address: string, callback: (point?: MapPoint) => void, city: string): void;
  };
  LocalCity?: new () => {
    get(callback: (result?: { name?: string; center?: MapPoint }) => void): void;
  };
  LocalSearch: new (
    location: string | MapPoint | ProviderMap,
    options: { pageCapacity: number; onSearchComplete: (results?: object) => void },
  ) => { search(keyword: string, options: { forceLocal: boolean }): void };
  Convertor: new () => {
    translate(
      points: MapPoint[],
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
