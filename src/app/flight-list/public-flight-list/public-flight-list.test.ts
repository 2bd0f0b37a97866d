import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import type { FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicFlightListQlvPage } from './public-flight-list-qlv.page';
import type { PublicFlightListBase } from './public-flight-list.base';
import { PublicFlightListPage } from './public-flight-list.page';

const segment = (Number: string, hour: string): FlightSegment => ({
  Id: Number,
  Number,
  FlightNumber: Number,
  FromAirport: 'PEK',
  ToAirport: 'PVG',
  TakeoffTime: `2030-05-01T${hour}:00:00`,
  ArrivalTime: '2030-05-01T23:10:00',
});
const view = (Number: string, hour: string, Price: number) => ({
  Segment: segment(Number, hour),
  Data: Number,
  Price,
});

describe('individual flight list', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  let service: PublicFlightService;
  let api: FakeApi;

  const show = async (screen: Type<PublicFlightListBase>) => {
    const fixture = TestBed.createComponent(screen);
    const page: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(page.querySelectorAll('[role=button]')).toHaveLength(3));
    const rows = () => [...page.querySelectorAll<HTMLElement>('[role=button]')];
    const numbers = () => rows().map(({ textContent }) => /[A-Z]{2}\d+/.exec(textContent)![0]);
    return { fixture, rows, numbers, page };
  };

  beforeEach(() => {
    vi.clearAllMocks();
    api = new FakeApi({
      'HrApiUrl-Staff-Get': null,
      'TmcApiHomeUrl-Home-Tourist': {},
      'TmcTouristFlightUrl-Home-Index': {
        FlightViews: [view('MU3', '12', 900), view('MU2', '10', 700), view('MU1', '08', 800)],
      },
      'TmcTouristFlightUrl-Home-Detail': ({ FlightNumber }: { FlightNumber: string }) => ({
        FlightSegments: [segment(FlightNumber, '10')],
        FlightFares: [{ Id: '1', Key: 'k', FlightNumber: 'MU2', SalesPrice: 700 }],
      }),
    });
    const route = { queryParams: new BehaviorSubject({}) };
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: route }],
    });
    service = TestBed.inject(PublicFlightService);
    service.setSearchFlightModelSource({
      ...service.getSearchFlightModel(),
      ...{ Date: '2030-05-01', FromCode: 'BJS', ToCode: 'SHA' },
    });
  });

  it('shows the earliest flights first, below the cheapest; the next tap turns them round', async () => {
    const { numbers, page, fixture } = await show(PublicFlightListPage);
    expect(numbers()).toEqual(['MU2', 'MU1', 'MU3']);
    [...page.querySelectorAll('button')]
      .find(({ textContent }) => textContent.includes('从早到晚'))!
      .click();
    await fixture.whenStable();
    expect(numbers()).toEqual(['MU2', 'MU3', 'MU1']);
  });

  it.each([
    [PublicFlightListPage, 'public-flight-book', 1],
    [PublicFlightListQlvPage, 'public-flight-item-cabins', 0],
  ] as const)('opens a flight with one fare: %o', async (screen, path, chosen) => {
    const { rows } = await show(screen);
    rows()[0]!.click();
    await vi.waitFor(() => expect(open).toHaveBeenCalledWith(path));
    expect(service.legs()).toHaveLength(chosen);
  });

  it('says when a flight is sold out, and stays', async () => {
    const { rows } = await show(PublicFlightListPage);
    rows()[1]!.click();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('该航班已无可售舱位'));
    expect(open).not.toHaveBeenCalled();
  });
});
