/*
 * Turns the map provider's callbacks into promises. The caller brings the loaded provider, and no
 * state is kept between calls. Lookups of places, addresses and the network's city answer null
 * both when nothing is found and when time runs out, so a caller cannot tell the two apart.
 * Locating the device and converting GPS degrees reject instead.
 */
import { within } from '~/core/time/within';
import {
  type AddressComponents,
  type FoundPlace,
  type GeocoderResult,
  type MapAddress,
  type MapPoint,
  type MapProvider,
  mapWindow,
  type ProviderMap,
  type ProviderPoint,
  type SearchResults,
} from './map-provider';

/**
 * `locate` can leave `cityName` empty; `cityOfNetwork` gives neither province nor address.
 */
export interface Position extends MapPoint {
  /** As the provider names the city. */
  cityName: string;
  province?: string;
  address?: MapAddress;
}

type Answer<T> = (value?: T | null) => void;

/** What the provider calls back with, or null when it has nothing or takes too long. */
const asked = <T>(limitMs: number, ask: (answer: Answer<T>) => void): Promise<T | null> => {
  // `??` turns only a missing value into null, so an empty list or text still counts as an answer.
  const answer = new Promise<T | null>((resolve) => ask((value) => resolve(value ?? null)));
  return within(limitMs, answer, () => null);
};

export const pointOf = (BMap: MapProvider, { lng, lat }: MapPoint): ProviderPoint =>
  new BMap.Point(lng, lat);

/**
 * The position is the provider's status code: 6 gives '没有权限'. A code beyond the list is thrown as
 * the bare number.
 */
const failures = [
  ...['检索成功。', '城市列表。', '位置结果未知', '导航结果未知', '非法密钥'],
  ...['非法请求', '没有权限', '服务不可用', '超时'],
];

/** On iPhones the provider asks in a frame, which has no right to unless the page gives it. */
function allowFrames(): MutationObserver {
  const observer = new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof HTMLIFrameElement) node.allow = 'geolocation';
    }
  });
  // Without `subtree`, only frames put directly into the body are noticed.
  observer.observe(document.body, { childList: true });
  return observer;
}

/** Where the device is; rejects with why that is not known. */
export async function locate(BMap: MapProvider): Promise<Position> {
  // Has to watch before the provider is asked, since it reports only frames added from then on.
  const frames = allowFrames();
  const geolocation = new BMap.Geolocation();
  const answer = new Promise<{ point?: MapPoint; address?: MapAddress } | undefined>((resolve) =>
    geolocation.getCurrentPosition(resolve, { enableHighAccuracy: true, SDKLocation: true }),
  );
  // The observer is disconnected after an answer and after a timeout alike.
  const result = await within(120_000, answer, () => {
    throw '定位超时';
  }).finally(() => frames.disconnect());
  // The callback's value does not say why it failed; the reason has to be read from the
  // geolocation object afterwards.
  const status = geolocation.getStatus();
  const isFound = status === mapWindow().BMAP_STATUS_SUCCESS;
  if (!isFound || !result?.point) throw failures[status] ?? status;
  const { point, address = {} } = result;
  // A second question, which may take another 25 seconds. When it brings nothing, the coarser
  // address from the first answer is used, so the position itself is not lost.
  const components = await addressAt(BMap, point);
  return {
    lat: point.lat,
    lng: point.lng,
    cityName: address.city ?? '',
    province: address.province,
    address: components ? addressOf(components) : address,
  };
}

/** The address at a point, down to the town. */
export async function addressAt(
  BMap: MapProvider,
  point: MapPoint,
): Promise<AddressComponents | null> {
  const result = await asked<GeocoderResult>(25_000, (answer) =>
    new BMap.Geocoder({ extensions_town: true }).getLocation(pointOf(BMap, point), answer),
  );
  return result?.addressComponents ?? null;
}

/**
 * Copies just these five fields and renames `streetNumber`; whatever else the components hold is
 * left out.
 */
export const addressOf = ({ streetNumber, ...address }: AddressComponents): MapAddress => ({
  city: address.city,
  district: address.district,
  province: address.province,
  street: address.street,
  street_number: streetNumber,
});

/** The city that the network's address belongs to. */
export async function cityOfNetwork(BMap: MapProvider): Promise<Position | null> {
  const { LocalCity } = BMap;
  // The provider's script may come without this class.
  if (!LocalCity) return null;
  const city = await asked<{ name?: string; center?: MapPoint }>(50_000, (answer) =>
    new LocalCity().get(answer),
  );
  if (!city?.name || !city.center) return null;
  return { lat: city.center.lat, lng: city.center.lng, cityName: city.name };
}

export async function searchPlaces(
  BMap: MapProvider,
  keyword: string,
  location: string | ProviderPoint | ProviderMap,
  forceLocal: boolean,
): Promise<FoundPlace[] | null> {
  // The result comes through the constructor's options, not through `search`, so the callback has
  // to be there before the search starts.
  const results = await asked<SearchResults>(120_000, (onSearchComplete) =>
    new BMap.LocalSearch(location, { pageCapacity: 20, onSearchComplete }).search(keyword, {
      forceLocal,
    }),
  );
  // Null means that no answer came; an empty list means that the search ran and found nothing.
  return results && placesOf(results);
}

function placesOf(results: SearchResults): FoundPlace[] | null {
  const length = results.getCurrentNumPois?.();
  // Results without the counting method carry their places in `Br`. With it, a count of 3 reads
  // places 0, 1 and 2 through `getPoi`.
  if (length === undefined) return results.Br ?? null;
  return Array.from({ length }, (_, index) => results.getPoi!(index));
}

export const pointAt = (
  BMap: MapProvider,
  address: string,
  city: string,
): Promise<MapPoint | null> =>
  asked(60_000, (answer) => new BMap.Geocoder().getPoint(address, answer, city));

/**
 * Gives the whole result and takes the caller's options, where `addressAt` gives the components
 * alone.
 */
export const placeAt = (
  BMap: MapProvider,
  point: MapPoint,
  options?: object,
): Promise<GeocoderResult | null> =>
  asked(60_000, (answer) => new BMap.Geocoder().getLocation(pointOf(BMap, point), answer, options));

// Kinds of degrees, as the converter counts them
const gps = 1;
const provider = 5;

/** A GPS point in the provider's degrees. */
export async function fromGps(BMap: MapProvider, point: MapPoint): Promise<MapPoint> {
  const reply = await new Promise<{ status: number; points: MapPoint[] }>((resolve) =>
    new BMap.Convertor().translate([pointOf(BMap, point)], gps, provider, resolve),
  );
  // Rejects with the whole reply, not with a text to show.
  if (reply.status !== 0) throw reply;
  // One point went in, so the first is the only one that matters.
  return reply.points[0]!;
}
