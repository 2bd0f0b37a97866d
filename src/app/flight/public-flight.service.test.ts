import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicResourceService } from '~/core/public/public-resources';
import { TripType } from '~/core/records/enums';
import { AppService } from '~/core/shell/app.service';
import { setStyle } from '~/core/start/style';
import type { FlightFare, FlightSegment } from './model/flight-records';
import type { PassengerBookInfo } from './model/passenger-book-info';
import { PublicFlightService } from './public-flight.service';
import { heldAlready } from './rules/ticket-change';

const index = 'TmcTouristFlightUrl-Home-Index';
const book = 'TmcTouristBookUrl-Flight-Book';

const segment = (Number: string): FlightSegment => ({
  Id: Number,
  Number,
  FlightNumber: Number,
  FromAirport: 'PEK',
  ToAirport: 'PVG',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '2030-05-01T10:10:00',
  Cabins: [{ Id: 'filter', Type: 1 }],
});
const list = (...numbers: string[]) => ({
  FlightViews: numbers.map((one) => ({ Segment: segment(one), Data: one, Price: 500 })),
  Result: { FlightSegments: numbers.map(segment) },
});
const fare = (number: string, SalesPrice = 500): FlightFare => ({
  Id: `f-${number}`,
  Key: `k-${number}`,
  FlightNumber: number,
  SalesPrice,
  Variables: '{"Baggage":"20KG"}',
});

describe('PublicFlightService', () => {
  let api: FakeApi;
  let service: PublicFlightService;
  vi.spyOn(CoreHelper, 'dismissModalLayers').mockResolvedValue();

  beforeEach(() => {
    api = new FakeApi({
      'TmcApiHomeUrl-Home-Tourist': { TouristTmcId: '39', TouristMmsId: '70' },
      [index]: list('MU510', 'MU5101'),
      'TmcTouristFlightUrl-Home-Detail': ({ FlightNumber }: { FlightNumber: string }) => ({
        FlightSegments: [segment(FlightNumber)],
        FlightFares: [fare('MU510'), fare('MU5101', 700)],
      }),
      [book]: { TradeNo: '1' },
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    service = TestBed.inject(PublicFlightService);
    service.setSearchFlightModelSource({
      ...service.getSearchFlightModel(),
      ...{ FromCode: 'BJS', ToCode: 'SHA', Date: '2030-05-01', BackDate: '2030-05-04' },
      ...{ FromAsAirport: false, ToAsAirport: true, isRoundTrip: true },
    });
  });

  const open = async (number: string) => {
    const rows = service.getFlightSegments(await service.getFlightListAsync(false));
    const flight = rows.find(({ Number }) => Number === number)!;
    await service.initFlightSegmentCabins(flight);
    return flight;
  };

  it('keeps the lists of both sides of a round trip apart, each for its own search', async () => {
    const load = (isGoTrip: boolean) =>
      service.getRoundTripFlightListAsync({ isGoTrip, loadDataFromServer: false });
    await load(true);
    await load(false);
    await load(true);
    await load(false);
    expect(api.sent(index)).toMatchObject([
      { FromCode: 'BJS', ToCode: 'SHA', Date: '2030-05-01', ToAsAirport: true, TmcId: '39' },
      {
        FromCode: 'SHA',
        ToCode: 'BJS',
        Date: '2030-05-04',
        FromAsAirport: true,
        ToAsAirport: false,
      },
    ]);
  });

  it('gives a flight its own fares with a price only, and none when the server has none for it', async () => {
    const own = await open('MU510');
    expect(own.Cabins).toMatchObject([{ Key: 'k-MU510', VariablesObj: { Baggage: '20KG' } }]);
    api.replies['TmcTouristFlightUrl-Home-Detail'] = {
      FlightSegments: [segment('MU510')],
      FlightFares: [fare('CA1'), fare('MU510', 0), { ...fare('MU510'), SalesPrice: undefined }],
    };
    expect((await open('MU510')).Cabins).toEqual([]);
  });

  it('asks for a seat for each traveller, but for one while a ticket is changed', async () => {
    const asked = () => api.sent('TmcTouristFlightUrl-Home-Detail').at(-1);
    TestBed.runInInjectionContext(() => ChosenTravellers.of('flight')).set([
      { Id: '1' },
      { Id: '2' },
    ]);
    const flight = await open('MU510');
    expect(asked()).toMatchObject({ ADTPtcs: 2 });
    const exchangeInfo = { ticket: { Id: 't' } };
    service.setBookInfosSource([{ exchangeInfo } as PassengerBookInfo]);
    await service.initFlightSegmentCabins(flight);
    expect(asked()).toMatchObject({ ADTPtcs: 1 });
  });

  it('takes one flight for each leg, the outbound first', async () => {
    const [first, second] = [await open('MU510'), await open('MU5101')];
    service.takeFlight(second, second.Cabins![0]!, TripType.returnTrip);
    service.takeFlight(second, second.Cabins![0]!, TripType.departureTrip);
    service.takeFlight(first, first.Cabins![0]!, TripType.departureTrip);
    const numbers = service.legs().map(({ bookInfo }) => bookInfo!.flightSegments[0]!.Number);
    expect(numbers).toEqual(['MU510', 'MU5101']);
  });

  it('takes no flight in the class that the ticket to be changed is for', async () => {
    const flight = await open('MU510');
    const trip = { FlightNumber: 'MU510', TakeoffTime: flight.TakeoffTime, CabinCode: 'Y' };
    const exchangeInfo = { ticket: { Id: 't', OrderFlightTrips: [trip] } };
    service.setBookInfosSource([{ exchangeInfo } as PassengerBookInfo]);
    const take = (Code: string) => service.takeFlight(flight, { ...flight.Cabins![0]!, Code });
    expect(() => take('Y')).toThrow(heldAlready);
    expect(service.legs()).toEqual([]);
    take('B');
    expect(service.legs()).toHaveLength(1);
  });

  it('orders no flight that has left, nor takes or orders one at an old price', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-05-01T07:50:00') });
    try {
      const flight = await open('MU510');
      const take = () => service.takeFlight(flight, flight.Cabins![0]!);
      take();
      expect(service.lapse()).toBeUndefined();
      vi.setSystemTime(new Date('2030-05-01T08:00:00'));
      const list = { path: 'public-flight-list', text: expect.stringContaining('停留时间过长') };
      expect(service.lapse()).toMatchObject(list);
      service.clearSelectedBookInfos();
      expect(service.lapse()).toBeUndefined();
      vi.setSystemTime(new Date('2030-05-01T08:00:01'));
      expect(service.lapse()).toMatchObject(list);
      expect(take).toThrow('停留时间过长');
      await service.hasFares(flight);
      expect(take).not.toThrow();
    } finally {
      vi.useRealTimers();
    }
  });

  it('orders each fare as it was shown, with its insurances and what a change costs', async () => {
    const flight = await open('MU510');
    const shown = flight.Cabins![0]!;
    service.takeFlight(flight, { ...shown, SalesPrice: 1 });
    api.replies[index] = list(); // another search replaces the list, not the choice
    await service.getFlightListAsync(true);
    const passenger = (Key: string) => ({
      FlightSegments: [flight],
      FlightCabin: { ...shown, Key, SalesPrice: 1, InsuranceProducts: [{ Id: 'i' }] },
    });
    const change = { ExchangeAmount: 260, ChangeDeductionAmount: 180, NominalSpreadAmount: 80 };
    await service.bookFlight({ Passengers: [passenger('k-MU510')] }, change);
    expect(api.sent(book)).toMatchObject([
      {
        Passengers: [
          {
            FlightCabin: {
              SalesPrice: 500,
              InsuranceProducts: [{ Id: 'i' }],
              Variables: { Baggage: '20KG', ...change },
            },
          },
        ],
      },
    ]);
    await expect(service.bookFlight({ Passengers: [passenger('gone')] })).rejects.toContain(
      '重新选择',
    );
  });

  it('asks for the fee of a change in the skin alone', async () => {
    const exchangeInfo = { ticket: { Id: 't', BookType: 3 } };
    service.setBookInfosSource([{ exchangeInfo } as PassengerBookInfo]);
    api.replies['TmcTouristFlightUrl-Home-Exchange'] = list('MU510');
    const basis = { FlightSegmentIds: ['MU510'], FlightTaxs: [] };
    api.replies['TmcTouristFlightUrl-Home-ExchangeDetail'] = {
      FlightSegments: [segment('MU510')],
      FlightFares: [{ ...fare('MU510', 90), FlightFareBasics: [basis] }],
    };
    api.replies['TmcTouristBookUrl-Flight-ExchangeBook'] = { TradeNo: '2' };
    api.replies['TmcTouristFlightUrl-Home-Detail'] = {
      FlightSegments: [segment('MU510')],
      FlightFares: [fare('MU510', 800)],
    };
    // The list shows the fee still.
    expect(await open('MU510')).toMatchObject({ Cabins: [{ SalesPrice: 800 }], LowestFare: 500 });
    setStyle('qlv');
    const flight = await open('MU510');
    setStyle('');
    expect(flight.Cabins).toMatchObject([
      { FlightFareBasics: [{ FlightTaxs: [{ Name: '改签手续费（含税差）', Tax: 90 }] }] },
    ]);
    service.takeFlight(flight, flight.Cabins![0]!);
    await service.exchangeBook(service.legs()[0]!);
    expect(api.sent('TmcTouristBookUrl-Flight-ExchangeBook')).toMatchObject([
      {
        TicketId: 't',
        Passengers: [{ FlightCabin: { FlightFareBasics: [basis] }, FlightSegments: [{}] }],
      },
    ]);

    // Another flight is chosen: a reload there must still know of the ticket.
    const show = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
    await service.reselectPassengerFlightSegments(service.legs()[0]!);
    const query = { doRefresh: true, ticketId: 't' };
    expect(show).toHaveBeenCalledExactlyOnceWith('public-flight-list', query);
    show.mockRestore();
  });

  it('lists the ways to pay, and takes every successful pay check for a yes', async () => {
    api.replies['TmcTouristBookUrl-Flight-Initialize'] = { PayTypes: { 2: 'B', 1: 'A' } };
    expect((await service.getInitializeBookDto({})).PayTypes).toEqual([
      { Name: 'A', Value: '1' },
      { Name: 'B', Value: '2' },
    ]);
    api.replies['TmcTouristBookUrl-Hotel-CheckPay'] = null;
    const resources = TestBed.inject(PublicResourceService);
    expect(await resources.checkPay('1', 'Hotel')).toBe(true);
    expect(await resources.checkPay('1', 'Train')).toBe(false);
  });
});
