import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { failedOrders } from '~/core/orders/order-under-way';
import { Overlays } from '~/core/overlays';
import { pricesOld } from '~/flight/booking/flight-lists.base';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicFlightRoundtripListPage } from './public-flight-roundtrip-list.page';
import { swipedTo } from './round-trip-container.component';

const index = 'TmcTouristFlightUrl-Home-Index';

const segment = (Number: string, day: string): FlightSegment => ({
  Id: Number,
  Number,
  FlightNumber: Number,
  FromAirport: 'PEK',
  ToAirport: 'PVG',
  TakeoffTime: `${day}T08:00:00`,
  ArrivalTime: `${day}T10:00:00`,
});
const fare = (FlightNumber: string): FlightFare => ({
  Id: FlightNumber,
  Key: FlightNumber,
  FlightNumber,
  SalesPrice: FlightNumber === 'MU1' ? '400.1' : 700.2,
});

describe('round trip list', () => {
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(false);
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const modal = vi.fn();
  let api: FakeApi;
  let service: PublicFlightService;
  let fixture: ComponentFixture<PublicFlightRoundtripListPage>;
  let page: HTMLElement;

  const search = () => service.getSearchFlightModel();
  const sides = () => [...page.querySelectorAll('app-flight-side')];
  const active = () => sides().findIndex(({ classList }) => classList.contains('active'));
  const tapFlight = async (side: number) => {
    sides()[side]!.querySelector<HTMLElement>('[role=button]')!.click();
    await vi.waitFor(() => expect(fixture.isStable()).toBe(true));
    await fixture.whenStable();
  };
  const loaded = () =>
    vi.waitFor(() => expect(page.querySelectorAll('[role=button]')).toHaveLength(2));

  beforeEach(async () => {
    vi.clearAllMocks();
    modal.mockImplementation(async () => service.currentViewtFlightSegment!.Cabins![0]);
    api = new FakeApi({
      'HrApiUrl-Staff-Get': null,
      'TmcApiHomeUrl-Home-Tourist': {},
      [index]: ({ FromCode, Date }: { FromCode: string; Date: string }) => ({
        FlightViews: [{ Segment: segment(FromCode === 'BJS' ? 'MU1' : 'MU2', Date), Price: 1 }],
      }),
      'TmcTouristFlightUrl-Home-Detail': ({ FlightNumber }: { FlightNumber: string }) => ({
        FlightSegments: [segment(FlightNumber, '2030-05-01')],
        FlightFares: [fare(FlightNumber)],
      }),
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: Overlays, useValue: { modal } },
        { provide: ActivatedRoute, useValue: { queryParams: new BehaviorSubject({}) } },
      ],
    });
    service = TestBed.inject(PublicFlightService);
    const places = { FromCode: 'BJS', ToCode: 'SHA', isRoundTrip: true };
    const days = { Date: '2030-05-01', BackDate: '2030-05-03' };
    service.setSearchFlightModelSource({ ...search(), ...places, ...days });
    fixture = TestBed.createComponent(PublicFlightRoundtripListPage);
    page = fixture.nativeElement;
    await loaded();
  });

  it('takes a flight there, then one back, and adds up their prices', async () => {
    await tapFlight(0);
    await vi.waitFor(() => expect(active()).toBe(1));
    expect(page.querySelector<HTMLIonButtonElement>('ion-footer ion-button')!.disabled).toBe(true);
    await tapFlight(1);
    await vi.waitFor(() =>
      expect(page.querySelector('ion-footer')!.textContent).toContain('1100.3'),
    );
    expect(active()).toBe(1);
    expect(service.legs().map(({ bookInfo }) => bookInfo!.flightSegments[0]!.Number)).toEqual([
      'MU1',
      'MU2',
    ]);
  });

  it('asks who looks at another day than that of his flight', async () => {
    await tapFlight(0);
    await tapFlight(1);
    const next = () => page.querySelector<HTMLElement>('ion-footer ion-button')!.click();
    await fixture.componentInstance['changeDays']({ BackDate: '2030-05-09' });
    next();
    await vi.waitFor(() =>
      expect(ask).toHaveBeenCalledExactlyOnceWith(
        '已选返程航班为2030-05-03，与当前查询日期不同。是否继续？',
      ),
    );
    expect(open).not.toHaveBeenCalled();
    await fixture.componentInstance['changeDays']({ BackDate: '2030-05-03' });
    next();
    await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith('public-flight-book'));
    expect(ask).toHaveBeenCalledOnce();
  });

  it('starts anew when the prices have grown old, over the fares or on the list', async () => {
    await tapFlight(0);
    modal.mockImplementationOnce(async () => {
      vi.spyOn(service, 'checkIfTimeout').mockReturnValue(true);
      return fare('MU2');
    });
    await tapFlight(1);
    await vi.waitFor(() => expect(api.sent(index)).toHaveLength(4));
    expect(alert).toHaveBeenCalledExactlyOnceWith(pricesOld);
    expect(service.legs()).toEqual([]);

    await loaded();
    await tapFlight(0);
    await vi.waitFor(() => expect(api.sent(index)).toHaveLength(6));
    expect([alert.mock.calls.length, modal.mock.calls.length]).toEqual([2, 2]);
  });

  it('loads anew after a failed order, and keeps what is chosen', async () => {
    await tapFlight(0);
    await tapFlight(1);
    for (const [failed, loads] of [
      [0, 2],
      [1, 4],
    ] as const) {
      page.dispatchEvent(new Event('ionViewWillLeave'));
      failedOrders.update((count) => count + failed);
      page.dispatchEvent(new Event('ionViewWillEnter'));
      await new Promise((resolve) => setTimeout(resolve, 20));
      expect(api.sent(index)).toHaveLength(loads);
    }
    expect(service.legs()).toHaveLength(2);
  });

  it('chooses nothing when the fares are left, or when there are none', async () => {
    modal.mockResolvedValue(undefined);
    await tapFlight(0);
    await vi.waitFor(() => expect(modal).toHaveBeenCalled());
    api.replies['TmcTouristFlightUrl-Home-Detail'] = { FlightSegments: [], FlightFares: [] };
    await tapFlight(1);
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('改航班已无可售舱位'));
    expect(service.legs()).toEqual([]);
  });

  it('moves the return behind a later departure; other places void what is chosen', async () => {
    await tapFlight(0);
    await vi.waitFor(() => expect(service.legs()).toHaveLength(1));
    await fixture.componentInstance['onChangedDay'](
      '2030-05-04',
      fixture.componentInstance['sides'][0]!,
    );
    expect(search()).toMatchObject({ Date: '2030-05-04', BackDate: '2030-05-05' });
    expect(api.sent(index)).toHaveLength(4);
    expect(service.legs()).toHaveLength(1);
    page.querySelector<HTMLElement>('[aria-label=交换]')!.click();
    expect(service.legs()).toEqual([]);
    await vi.waitFor(() => expect(api.sent(index)).toHaveLength(6));
    expect(api.sent(index).at(-2)).toMatchObject({ FromCode: 'SHA', Date: '2030-05-04' });
  });
});

it.each([
  [4, 0, undefined],
  [-40, 10, 'right'],
  [40, -38, 'left'],
  [40, 39, undefined],
])('a swipe of %i and %i leads to %s', (dx, dy, side) => expect(swipedTo(dx, dy)).toBe(side));
