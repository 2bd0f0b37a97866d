import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import type { MapEvent, MapPoint, ProviderMap } from '~/platform/map/map-provider';
import { MapService } from '~/platform/map/map.service';
import type { HotelListReply } from '../model/hotel-records';
import { PublicHotelService } from '../public-hotel.service';
import { HotelMapPriceComponent } from './hotel-map-price.component';

const row = (Id: string, AvgPrice: number | string, Lat?: number) => ({
  AvgPrice,
  Hotel: { Id, Name: `酒店${Id}`, Lat, Lng: Lat && 121 },
});
const reply = {
  DataCount: 57,
  HotelDayPrices: [row('1', '300', 31), row('2', 90, 32), row('3', 300)],
};

describe('HotelMapPriceComponent', () => {
  const listeners = new Map<string, Set<(event: MapEvent) => void>>();
  const tell = (event: string, x = 0) =>
    [...(listeners.get(event) ?? [])].forEach((listener) => listener({ pixel: { x, y: 0 } }));
  const overlays = new Set<{ initialize(): HTMLElement; draw(): void }>();
  const pane = document.createElement('div');
  const map = {
    addEventListener: (event: string, listener: () => void) =>
      void listeners.set(event, (listeners.get(event) ?? new Set()).add(listener)),
    removeEventListener: (event: string, listener: () => void) =>
      void listeners.get(event)?.delete(listener),
    addOverlay: (overlay: { initialize(): HTMLElement; draw(): void }) => {
      overlays.add(overlay);
      overlay.initialize();
      overlay.draw();
    },
    centerAndZoom: vi.fn(),
    setZoom: vi.fn(),
    getCenter: () => ({ lat: 33, lng: 121 }),
    pointToOverlayPixel: () => ({ x: 10, y: 40 }),
    getPanes: () => ({ labelPane: pane }),
  } as unknown as ProviderMap;
  const mapService = {
    getBMap: async () => map,
    getDistance: () => 1234.2,
    getMyCurMapPoint: vi.fn(async () => undefined),
    getCurrentPositionByBMap: vi.fn<() => Promise<MapPoint>>(),
    addMarker: () => undefined,
    removeOverlay: () => pane.replaceChildren(),
    panTo: vi.fn(),
  };
  const getCenterPointHotels = vi.fn<(around: object) => Promise<HotelListReply>>();
  let fixture: ComponentFixture<HotelMapPriceComponent>;
  let element: HTMLElement;

  class Overlay {
    static getZIndex = (lat: number) => -lat;
  }
  const settled = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  const search = async (lat: number, street?: string) => {
    fixture.componentRef.setInput('searchLatLng', { lat, lng: 121, address: { street } });
    await settled();
  };
  const labels = () => [...pane.children].map(({ textContent }) => textContent);

  beforeEach(async () => {
    vi.clearAllMocks();
    listeners.clear();
    pane.replaceChildren();
    const Point = class {
      constructor(
        readonly lng: number,
        readonly lat: number,
      ) {}
    };
    vi.stubGlobal('BMap', { Point, Overlay });
    getCenterPointHotels.mockResolvedValue(reply);
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        { provide: MapService, useValue: mapService },
        { provide: PublicHotelService, useValue: { getCenterPointHotels } },
      ],
    });
    fixture = TestBed.createComponent(HotelMapPriceComponent);
    element = fixture.nativeElement;
    await search(31, '人民广场');
  });
  afterEach(() => vi.unstubAllGlobals());

  it('shows the cheapest first, with prices where the place is known', () => {
    expect(labels()).toEqual(['￥90起', '￥300起']);
    expect([...element.querySelectorAll('h3')].map((name) => name.textContent.trim())).toEqual([
      '酒店2',
      '酒店1',
      '酒店3',
    ]);
    expect(element.textContent).toContain('共57家酒店,显示前3家酒店');
    expect(element.textContent).toContain('距离人民广场直线距离约1.2km');
  });

  it('a tapped price stands out and stays marked as seen', async () => {
    const [first, second] = [...pane.children] as HTMLElement[];
    first!.click();
    second!.click();
    expect([first!.className, second!.className]).toEqual([
      'my-custom-overlay activated',
      'my-custom-overlay active activated',
    ]);
    expect(mapService.panTo).toHaveBeenLastCalledWith(map, { lat: 31, lng: 121 });
  });

  it('loads around the new centre after a drag, not after a tap', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const touch = (x: number) => {
      tell('touchstart');
      tell('touchend', x);
      tell('tilesloaded');
      vi.advanceTimersByTime(250);
    };
    touch(4);
    expect(getCenterPointHotels).toHaveBeenCalledOnce();
    touch(5);
    vi.useRealTimers();
    expect(getCenterPointHotels).toHaveBeenLastCalledWith({ p: { lat: 33, lng: 121 } });
  });

  it('stays where the user has gone while his own place was still looked for', async () => {
    const own = Promise.withResolvers<MapPoint>();
    mapService.getCurrentPositionByBMap.mockReturnValueOnce(own.promise);
    element.querySelector<HTMLElement>('[aria-label=定位]')!.click();
    await search(32);
    own.resolve({ lat: 40, lng: 116 });
    await settled();
    expect(getCenterPointHotels).toHaveBeenLastCalledWith({
      p: expect.objectContaining({ lat: 32 }),
    });
  });

  it('drops a late reply, and says why there is none', async () => {
    const late = Promise.withResolvers<HotelListReply>();
    getCenterPointHotels.mockReturnValueOnce(late.promise).mockRejectedValueOnce('系统繁忙');
    await search(32);
    await search(33);
    late.resolve(reply);
    await settled();
    expect(labels()).toEqual([]);
    expect(element.querySelector('[role=status]')!.textContent).toBe('系统繁忙');
    getCenterPointHotels.mockResolvedValueOnce({});
    await search(34);
    expect(element.textContent).toContain('未找到符合条件的酒店，请修改条件重新查询');
  });
});
