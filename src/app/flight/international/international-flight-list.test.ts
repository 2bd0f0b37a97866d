import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { InterFlightFare, InterFlightRoute } from '~/flight/model/inter-flight-records';
import type { InterFlightPassengerBookInfo } from '~/flight/model/inter-flight-search-model';
import { filterFor, filterRoutes } from './inter-filter';
import { interBookRequest, sharedFees } from './inter-order';
import { getFlyTime, prepareRoutes, routesOfLeg } from './inter-routes';
import { judgedFare, judgedRoutes } from './inter-verdicts';
import { InternationalFlightList } from './international-flight-list.service';
import { InternationalFlightService } from './international-flight.service';

const index = 'TmcApiInternationalFlightUrl-Home-Index';

const segment = (Id: string, hour: string, AirlineName = '国航'): FlightSegment => ({
  Id,
  Number: Id,
  AirlineName,
  FromAirport: 'PVG',
  FromAirportName: '浦东',
  ToAirport: 'HKG',
  ToAirportName: '香港',
  TakeoffTime: `2030-05-01T${hour}:45:00`,
  ArrivalTime: '2030-05-02T01:00:00',
});
const route = (Id: string, Paragraphs: number, hour: string, ...ids: string[]) => ({
  ...{ Id, Paragraphs, FlightSegmentIds: ids, Duration: '135' },
  FirstTime: `2030-05-01T${hour}:45:00`,
  ArrivalTime: '2030-05-02T01:00:00',
});
const fare = (Id: string, SalesPrice: number | string, ...FlightRouteIds: string[]) => ({
  Id,
  SalesPrice,
  FlightRouteIds,
});
const reply = {
  FlightSegments: [segment('s1', '10'), segment('s2', '08', '东航'), segment('s3', '07')],
  FlightRoutes: [
    route('late', 1, '10', 's1'),
    route('stop', 1, '07', 's3', 's2'),
    route('early', 1, '08', 's2'),
    route('back', 2, '08', 's2'),
    route('other', 2, '10', 's1'),
  ],
  FlightFares: [
    fare('a', 900, 'early', 'back'),
    fare('b', '800', 'early', 'back'),
    fare('c', 800, 'early', 'back'),
    fare('d', 50, 'late', 'other'),
  ],
};
const ids = (routes: readonly InterFlightRoute[]) => routes.map(({ Id }) => Id).join();

describe('international routes', () => {
  const routes = prepareRoutes(reply);

  it('offers direct flights first, then those that go on from what is chosen', () => {
    expect(ids(routesOfLeg(routes, reply.FlightFares, []))).toBe('early,late,stop');
    const [back, ...others] = routesOfLeg(routes, reply.FlightFares, ['early']);
    expect(others).toEqual([]);
    expect(back).toMatchObject({ Id: 'back', addDays: 1, flyTime: '2H15M' });
    expect(back!.minPriceFlightFare!.Id).toBe('b');
    expect(back!.flightFares!.map(({ Id }) => Id)).toEqual(['b', 'c', 'a']);
    expect(getFlyTime()).toBe('0H0M');
  });

  it('filters by the first airline, by the hour and by connections', () => {
    const all = filterFor(routes);
    expect(all.airComponies.map(({ label }) => label)).toEqual(['东航', '国航']);
    const eastern = all.airComponies.map((one) => ({ ...one, isChecked: one.label === '东航' }));
    expect(ids(filterRoutes(routes, { ...all, airComponies: eastern }))).toBe('early,back');
    expect(ids(filterRoutes(routes, { ...all, timeSpan: { lower: 6, upper: 8 } }))).toBe(
      'early,back,stop',
    );
    expect(ids(filterRoutes(routes, { ...all, isDirectFly: true }))).not.toContain('stop');
  });

  it('colours fares and routes by what the policy says', () => {
    const color = (policy: object) =>
      judgedFare(reply.FlightFares[0] as InterFlightFare, policy).color;
    expect(color({ IsAllowOrder: true })).toBe('success');
    expect(color({ IsAllowOrder: true, Message: '超标' })).toBe('warning');
    expect(color({ IsIllegal: true })).toBe('danger');
    const verdicts = [{ Id: 'late', IsAllowOrder: true, Rules: { a: '超标' } }, { Id: 'stop' }];
    expect(judgedRoutes(routes.slice(0, 5), verdicts).map((one) => [one.Id, one.color])).toEqual(
      expect.arrayContaining([
        ['early', 'success'],
        ['late', 'warning'],
        ['stop', 'danger'],
      ]),
    );
  });
});

describe('international order', () => {
  it('divides a fee among the entries of one person, not among strangers', () => {
    const entry = (id: string, AccountId?: string) =>
      ({ id, passenger: { AccountId } }) as InterFlightPassengerBookInfo;
    const entries = [entry('a', '1'), entry('b', '1'), entry('c'), entry('d')];
    expect(sharedFees({ a: 100, b: '100', c: 30, d: 30, gone: 7 }, entries)).toEqual({
      ...{ a: 50, b: 50, c: 30, d: 30, gone: 7 },
    });
  });

  it('takes the first way to pay for the whole order, each travel form for its traveller', () => {
    const onForm = (n: number) => ({ travelFormId: `f${n}`, travelNumber: `CL${n}` });
    const dto = {
      Passengers: [{ TravelPayType: 2 }, { TravelPayType: 1, ...onForm(1) }, onForm(2)],
    };
    expect(interBookRequest(dto, 'c')).toMatchObject({
      TravelPayType: 2,
      TravelFormId: 'f1',
      Passengers: ['CL1', 'CL1', 'CL2'].map((travelNumber) => ({ travelNumber, TravelPayType: 0 })),
    });
    expect(dto.Passengers[0]).toEqual({ TravelPayType: 2 });
  });
});

describe('InternationalFlightList', () => {
  let api: FakeApi;
  let flights: InternationalFlightList;
  let booking: InternationalFlightService;

  beforeEach(() => {
    api = new FakeApi({ 'HrApiUrl-Staff-Get': null, [index]: reply });
    TestBed.configureTestingModule({ providers: api.providers });
    flights = TestBed.inject(InternationalFlightList);
    booking = TestBed.inject(InternationalFlightService);
  });

  it('asks once for a journey, leg by leg, and anew for another one', async () => {
    booking.initGoBackSearchModel();
    const [first] = await flights.getFlightList();
    const model = booking.getSearchModel();
    const [go, back] = model.trips;
    booking.setSearchModelSource({
      ...model,
      trips: [{ ...go!, bookInfo: { flightRoute: first } }, back!],
    });
    expect(ids(await flights.getFlightList())).toBe('back');
    expect(api.sent(index)).toMatchObject([
      { FromAirport: 'SHA', ToAirport: 'HKG', VoyageType: 2 },
    ]);
    booking.initOneWaySearModel();
    await flights.getFlightList();
    expect(api.sent(index)).toHaveLength(2);
  });

  it('refuses a leg without its places, and shows no older list after a failure', async () => {
    await flights.getFlightList();
    api.replies[index] = () => {
      throw '系统繁忙';
    };
    await expect(flights.getFlightList({ forceFetch: true })).rejects.toBe('系统繁忙');
    await expect(flights.getFlightList()).rejects.toBe('系统繁忙');
    booking.initMultiTripSearchModel();
    await expect(flights.getFlightList()).rejects.toBe('请完善第2程的到达城市');
  });
});
