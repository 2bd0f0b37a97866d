import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { TripType } from '~/core/records/enums';
import { type FlightFare, FlightFareType, type FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicFlightProduct } from './public-flight-product';

const leg = (tripType: TripType, TakeoffTime: string, ArrivalTime: string, FareType?: number) =>
  ({
    id: tripType,
    passenger: {},
    credential: {},
    bookInfo: {
      tripType,
      flightSegments: [{ Number: 'CA1', TakeoffTime, ArrivalTime } as FlightSegment],
      flightPolicy: { Cabin: { FareType } },
    },
  }) as unknown as PassengerBookInfo;
const day = '2030-05-01T';
const out = leg(TripType.departureTrip, `${day}08:00:00`, `${day}10:00:00`);
const back = (takeoff: string, fareType?: FlightFareType) =>
  leg(TripType.returnTrip, day + takeoff, `${day}20:00:00`, fareType);

it.each([
  ['a way back after arrival', back('10:01:00'), undefined, true],
  ['a way back before arrival', back('09:59:00'), undefined, false],
  ['a soldiers’ fare proved', back('12:00:00', FlightFareType.Agreement), true, true],
  ['a soldiers’ fare unproved', back('12:00:00', FlightFareType.Agreement), false, false],
])('%s: the flights are ordered or not', async (_, last, proof, isOrdered) => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const popover = vi.fn(async () => proof);
  TestBed.configureTestingModule({
    providers: [
      ...new FakeApi({}).providers,
      { provide: Overlays, useValue: { popover } },
      PublicFlightProduct,
    ],
  });
  TestBed.inject(PublicFlightService).setBookInfosSource([out, last]);
  const product = TestBed.inject(PublicFlightProduct);
  open.mockClear();
  expect(await product.isConfirmed({})).toBe(isOrdered);
  expect(popover).toHaveBeenCalledTimes(proof === undefined ? 0 : 1);
  // Only who flies back too early is sent to choose anew.
  expect(open).toHaveBeenCalledTimes(proof === undefined && !isOrdered ? 1 : 0);
});

it.each<[string, number, Partial<FlightFare>, string | undefined]>([
  ['one for nothing', 1, { SalesPrice: '0' }, '价格信息可能发生变动'],
  ['one', 1, {}, undefined],
  ['three with two seats left', 3, { Count: 2 }, 'CA1航班经济舱仅剩2张票，请重新选择'],
  ['two with two seats left', 2, { Count: '2' }, undefined],
  ['three with an unknown number of seats left', 3, { Count: 0 }, undefined],
])('a way back for %s is ordered or refused', (_, count, fare, fault) => {
  TestBed.configureTestingModule({
    providers: [...new FakeApi({}).providers, PublicFlightProduct],
  });
  const flights = [out, back('12:00:00')].map((flight) => structuredClone(flight));
  const Cabin = { Id: 'f', TypeName: '经济舱', SalesPrice: '680.10' };
  flights[0]!.bookInfo!.flightPolicy!.Cabin = Cabin;
  flights[1]!.bookInfo!.flightPolicy!.Cabin = { ...Cabin, ...fare };
  TestBed.inject(PublicFlightService).setBookInfosSource(flights);
  const gap = TestBed.inject(PublicFlightProduct).gap({
    travellers: Array.from({ length: count }, () => ({})),
    contact: { Name: '林晓彤', Mobile: '13800000004', Email: '' },
    offers: {},
  });
  expect(gap?.text).toEqual(fault && expect.stringContaining(fault));
});
