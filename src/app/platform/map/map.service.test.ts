/*
 * Tests how MapService answers when the map provider works, fails, stays silent or is missing,
 * with a fake provider put into the page's globals. The fake reads the shared `answers` at the
 * moment of each call, so a test changes them first and asks afterwards. Waiting runs on fake
 * time: a question goes through `settled`, which lets a minute pass, unless its answer needs no
 * time-out. Timers, globals and answers are set up anew before each test.
 */
import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { fakeWechat } from '~/platform/hosts/fake-wechat';
import type { AddressComponents, MapPoint } from './map-provider';
import { MapService } from './map.service';

const point = { lng: 121.48, lat: 31.23 };
const components: AddressComponents = {
  ...{ province: '上海市', city: '上海市', district: '黄浦区' },
  ...{ street: '人民大道', streetNumber: '1号' },
};
/**
 * The reverse geocoder says `streetNumber` where a position's address says `street_number`;
 * `address` is the form expected in the service's answers.
 */
const { streetNumber, ...place } = components;
const address = { ...place, street_number: streetNumber };

/** What the provider answers; `undefined` stays silent. */
const answers = {
  status: 0,
  geolocation: { point, address: { city: '上海' } } as object | undefined,
  components: components as AddressComponents | undefined,
};

/**
 * Counts the questions for the device's position. It runs before the callback, so a test can also
 * act while a question is still open.
 */
const locate = vi.fn();
const searchResults = vi.fn();

const provider = {
  Point: class {
    constructor(
      readonly lng: number,
      readonly lat: number,
    ) {}
  },
  Geolocation: class {
    getCurrentPosition(callback: (result?: object) => void) {
      locate();
      callback(answers.geolocation);
    }
    /**
     * 0 equals the stubbed `BMAP_STATUS_SUCCESS`. With another status the service takes the
     * location as failed, although the callback still receives a point.
     */
    getStatus = () => answers.status;
  },
  LocalSearch: class {
    constructor(
      _: string,
      readonly options: { onSearchComplete: (results: object) => void },
    ) {}
    search = () => this.options.onSearchComplete(searchResults());
  },
  Geocoder: class {
    getLocation(_: MapPoint, callback: (result: object) => void) {
      if (answers.components) callback({ addressComponents: answers.components });
    }
  },
  LocalCity: class {
    get = (callback: (result: object) => void) => callback({ name: '上海', center: point });
  },
  Convertor: class {
    translate(points: MapPoint[], _: 1, to: 5, callback: (reply: object) => void) {
      // Adds the target number to the longitude, so that a converted point can be told from a raw
      // one.
      callback({ status: 0, points: points.map(({ lng, lat }) => ({ lng: lng + to, lat })) });
    }
  },
};

/** The provider's script has answered by now. */
function loadScript() {
  document.getElementById('bmapscript')?.remove();
  // `addScript` looks only for the id, so this element keeps it from requesting the real script.
  // Nothing calls `init` then, and a new service waits out the 30 seconds before it reads `BMap`.
  document.head.append(Object.assign(document.createElement('i'), { id: 'bmapscript' }));
  vi.stubGlobal('BMap', provider);
  vi.stubGlobal('BMAP_STATUS_SUCCESS', 0);
}

describe('MapService', () => {
  const { host } = hostInfo;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    Object.assign(answers, { status: 0, geolocation: { point, address: { city: '上海' } } });
    answers.components = components;
    locate.mockClear();
    loadScript();
  });

  afterEach(() => {
    document.getElementById('bmapscript')?.remove();
    vi.useRealTimers();
    vi.unstubAllGlobals();
    hostInfo.host = host;
  });

  /** Whatever waits for a silent provider gives up meanwhile. */
  async function settled<T>(answer: Promise<T>): Promise<T> {
    // Longer than the 30 seconds of `addScript`. The asynchronous form lets promises go on between
    // timers, so time-outs that are set later in the chain run out too.
    await vi.advanceTimersByTimeAsync(60_000);
    return answer;
  }

  it('finds the user once for all who ask at the same time', async () => {
    const service = TestBed.inject(MapService);
    const [first, second] = await settled(
      Promise.all([service.getMyPositionInfo(), service.getCurrentCityPosition()]),
    );
    // The address already has a city, so `withAddress` returns the position as it is and adds no
    // province.
    expect(first).toEqual({
      position: { ...point, cityName: '上海', province: undefined, address },
    });
    // Both calls share one run of `positioning`, hence the very same object.
    expect(second).toBe(first);
    expect(locate).toHaveBeenCalledTimes(1);
  });

  it('keeps the position when its address does not come', async () => {
    answers.components = undefined;
    const info = await settled(TestBed.inject(MapService).getMyPositionInfo());
    expect(info?.position).toMatchObject({ ...point, address: { city: '上海' } });
  });

  it('falls back to the city of the network', async () => {
    answers.status = 6;
    const service = TestBed.inject(MapService);
    const info = await settled(service.getMyPositionInfo());
    // The network's city comes without an address, so `withAddress` looks it up: the name 上海
    // stays, while province and address come from the geocoder.
    expect(info?.position).toEqual({ ...point, cityName: '上海', province: '上海市', address });
    // This needs no `settled`, because the service's wait for the script is already over.
    expect(await service.getMyCurMapPoint()).toEqual(point);
  });

  it('goes on without the right to locate, and says so', async () => {
    playPhone('android', { grants: false });
    const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
    expect(await settled(TestBed.inject(MapService).getMyPositionInfo())).not.toBeNull();
    expect(toast.mock.calls[0]![0]).toContain('您尚未开启定位');
    toast.mockRestore();
  });

  it('asks the mini program’s host, and moves its degrees onto the map', async () => {
    hostInfo.host = 'wechatMini';
    vi.stubGlobal('wx', {
      ...fakeWechat(() => true),
      getLocation: ({ success }: { success: (place: object) => void }) =>
        success({ longitude: 116, latitude: '39' }),
    });
    const reply = { Status: true, Data: {} };
    const post = vi.spyOn(CoreHelper, 'postData').mockResolvedValue(reply);
    const service = TestBed.inject(MapService);
    // `pointOf` turns the text '39' into a number, and the fake conversion with target 5 moves 116
    // to 121.
    expect(await settled(service.getMyCurMapPoint())).toEqual({ lng: 121, lat: 39 });
    // A point from WeChat has no city name, so the geocoder's 上海市 is used instead of the 上海 of the
    // other tests.
    expect((await settled(service.getMyPositionInfo()))?.position).toMatchObject({
      cityName: '上海市',
      lat: 39,
    });
    post.mockRestore();
  });

  it('answers with nothing when there is no script, or none is wanted', async () => {
    vi.stubGlobal('BMap', undefined);
    const service = TestBed.inject(MapService);
    const nothing = Promise.all([
      service.getMyPositionInfo(),
      service.getMyCurMapPoint(),
      service.getBMap(document.body),
      service.bMapLocalSearch('酒店', '上海'),
    ]);
    // The element is there but the global is not: both ways of locating fail, and each method
    // gives its own kind of empty answer.
    expect(await settled(nothing)).toEqual([null, undefined, undefined, null]);

    document.getElementById('bmapscript')!.remove();
    CoreHelper.CONFIG.isDisableGeolocation = true;
    // A new service holds no earlier script load, so the missing element below proves that
    // `initBMap` returned before starting one.
    TestBed.resetTestingModule();
    expect(await TestBed.inject(MapService).getMyPositionInfo()).toBeNull();
    expect(document.getElementById('bmapscript')).toBeNull();
    CoreHelper.CONFIG.isDisableGeolocation = false;
  });

  it('reads found places by the provider’s documented calls, and from a release without them', async () => {
    const service = TestBed.inject(MapService);
    const places = [{ title: '人民广场', point }];
    const documented = { getCurrentNumPois: () => 1, getPoi: (index: number) => places[index] };
    for (const results of [documented, { Br: places }]) {
      searchResults.mockReturnValueOnce(results);
      // A search reads `BMap` directly without waiting for the script, and the fake answers at
      // once, so no time has to pass.
      expect(await service.bMapLocalSearch('人民广场', '上海')).toEqual(places);
    }
  });

  it('lets the frame in which the provider asks on iPhones know the position, and no later one', async () => {
    const frames = [1, 2].map(() => document.createElement('iframe'));
    // The first frame enters the page while the question is open, the second only after the
    // answer.
    locate.mockImplementationOnce(() => document.body.append(frames[0]!));
    await settled(TestBed.inject(MapService).getCurrentPositionByBMap());
    document.body.append(frames[1]!);
    await settled(Promise.resolve());
    expect(frames.map(({ allow }) => allow)).toEqual(['geolocation', '']);
    frames.forEach((frame) => frame.remove());
  });

  it('turns its degrees into those of other maps and back', () => {
    const service = TestBed.inject(MapService);
    const { longitude, latitude } = service.bMapTransqqMap(121.4737, 31.2304);
    expect([longitude.toFixed(6), latitude.toFixed(6)]).toEqual(['121.467195', '31.224342']);
    const back = service.qqMapTransBMap(longitude, latitude);
    // Five decimals allow a difference of 0.000005 degrees, about half a metre, since the way back
    // need not be exact.
    expect(back.lng).toBeCloseTo(121.4737, 5);
    expect(back.lat).toBeCloseTo(31.2304, 5);
  });
});
