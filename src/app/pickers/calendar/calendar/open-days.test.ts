/*
 * Checks openDays by running its test over every date of 2027 and comparing the first and the last
 * date that pass. The clock stands at one in the morning of 2027-05-12, so "today" and "yesterday"
 * are fixed days. A gap between the two ends would go unnoticed here.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CalendarOptions } from '../day-model';
import { openDays } from './open-days';

const { Flight, Hotel, HotelInternational, InternationalFlight, Train } = FlightHotelTrainType;

describe('openDays', () => {
  // Months count from 0, so 4 is May. Only Date is faked; real timers go on running.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 12, 1) }));
  afterEach(() => vi.useRealTimers());

  // The first and the last open day; 2027-12-31 stands for no end.
  it.each<[string, CalendarOptions, string, string]>([
    ['a flight', { forType: Flight }, '2027-05-12', '2027-12-31'],
    [
      'a flight back',
      { forType: Flight, tripType: TripType.returnTrip, goArrivalTime: '2027-05-20T23:10:00' },
      '2027-05-20',
      '2027-12-31',
    ],
    [
      'an international flight after another',
      { forType: InternationalFlight, goArrivalTime: '2027/05/20' },
      '2027-05-20',
      '2027-12-31',
    ],
    ['a train', { forType: Train }, '2027-05-12', '2027-05-26'],
    [
      'a changed train ticket',
      { forType: Train, endDate: '2027-05-30 08:00:00' },
      '2027-05-12',
      '2027-05-30',
    ],
    [
      'a train back',
      { forType: Train, tripType: TripType.returnTrip, goArrivalTime: '2027-05-13' },
      '2027-05-13',
      '2027-06-11',
    ],
    [
      'a hotel after midnight',
      { forType: Hotel, isCanSelectYesterday: true },
      '2027-05-11',
      '2027-12-31',
    ],
    [
      'a whole stay, begun at its end, after midnight',
      { forType: Hotel, isCanSelectYesterday: true, isMulti: true, tripType: TripType.checkOut },
      '2027-05-11',
      '2027-12-31',
    ],
    [
      'a hotel abroad after midnight',
      { forType: HotelInternational, isCanSelectYesterday: true },
      '2027-05-12',
      '2027-12-31',
    ],
    ['the flight status', { isEnableSelectAllDate: true }, '2027-01-01', '2027-12-31'],
  ])('for %s', (_, options, first, last) => {
    // Built and printed in UTC, so no time zone can shift a date by one. 2027 has 365 days.
    const year = Array.from({ length: 365 }, (_, i) =>
      new Date(Date.UTC(2027, 0, 1 + i)).toISOString().slice(0, 10),
    );
    // The 14 gives the plain train its end, 05-12 + 14 = 05-26. The train back ends on 06-11
    // instead, because openDays uses 30 days there.
    const open = year.filter(openDays(options, 14));
    expect([open[0], open.at(-1)]).toEqual([first, last]);
  });
});
