/*
 * Runs the whole switch to a cheaper flight against a fake server and a fake modal, with the real
 * flight service holding the booking. Each attempt goes through the fare lookup, the choice of a
 * row and the policy request before the stored entry may change. The same traveller is first
 * refused and then allowed, so the stored flight number shows whether the swap took place.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import type { FlightSegment } from '~/flight/model/flight-records';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { LowerFareService } from './lower-fare.service';

const policy = 'TmcApiFlightUrl-Home-Policy';

describe('the cheaper flight that a policy recommends', () => {
  const fare = { Id: 'y', SalesPrice: 500, FlightFareBasics: [{ CabinCode: 'Y' }] };
  // Both flights share SHA and PEK, so no question about changed airports interrupts the run.
  const flight = (Number: string, change: Partial<FlightSegment> = {}): FlightSegment => ({
    ...{ Number, FromAirport: 'SHA', ToAirport: 'PEK', TakeoffTime: '', ArrivalTime: '' },
    ...change,
  });
  // With isCabinsLoaded set, the service goes straight to Cabins without loading them. The legs of
  // the new booking come from detailResult, so without it chosen() would find no flight.
  const lower = flight('MU2', {
    Cabins: [fare],
    isCabinsLoaded: true,
    detailResult: { FlightSegments: [flight('MU2')], FlightFares: [] },
  });
  const api = new FakeApi({ 'TmcApiHomeUrl-Workbench-Load': [] });
  let flights: TmcFlightService;
  const take = () =>
    TestBed.inject(LowerFareService).onSelectLowestSegment(flights.getBookInfos()[0]!);
  const chosen = () => flights.getBookInfos()[0]!.bookInfo!.flightSegments[0]!.Number;

  beforeEach(() => {
    // Plays a user who takes the first fare offered.
    const modal = vi.fn(async (_, { policiedCabins: [row] }) => row);
    TestBed.configureTestingModule({
      providers: [...api.providers, provideRouter([]), { provide: Overlays, useValue: { modal } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    flights = TestBed.inject(TmcFlightService);
    // The recommendation is looked up by Number among totalSegments, so MU2 has to stand in both
    // places.
    const lowestFlightSegment = lower;
    flights.setBookInfosSource([
      {
        id: 'a',
        passenger: { AccountId: '2', Name: '李雨桐' },
        credential: { Number: '310' },
        bookInfo: {
          id: 'b',
          flightSegments: [flight('MU1', { totalSegments: [lower] })],
          lowerSegmentInfo: { lowestFlightSegment } as never,
        },
      },
    ]);
  });

  it('takes the place of the chosen one only where the policy allows its fare', async () => {
    // PassengerKey repeats the traveller's AccountId, and the policy's Id that of the fare.
    const verdict = (IsAllowBook: boolean) => [
      { PassengerKey: '2', FlightPolicies: [{ Id: 'y', IsAllowBook, Rules: ['仅限早班'] }] },
    ];
    api.replies[policy] = verdict(false);
    // The refusal is a rejected text, thrown before the stored entry is replaced; hence MU1 is
    // still there afterwards.
    await expect(take()).rejects.toContain('仅限早班，超标不可预订');
    expect(chosen()).toBe('MU1');
    api.replies[policy] = verdict(true);
    await take();
    expect(chosen()).toBe('MU2');
    expect(flights.getBookInfos()[0]!.id).toBe('a'); // what was typed for this flight is found by it
  });
});
