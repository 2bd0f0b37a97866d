/*
 * Checks the helpers that shorten airport names, word dates and pick an unpaid insurance, and then
 * both journey cards in a host. The host records the cards' events and every tap that reaches its
 * outer element in one list, so a tap that slips through a card shows up there.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import type { TripEntity } from '~/core/records/trip';
import { FlightTripComponent } from './flight-trip.component';
import { TrainTripComponent } from './train-trip.component';
import type { InsurancePayment, InsuranceWish } from './trip-card.base';
import { airportName, dateWithWord, unpaidInsurance } from './trip-view';

/**
 * Only 'mine' and 'second' have both Status 1 and TravelPayType 2, and the first of them is
 * expected on the button.
 */
const trip: TripEntity = {
  Type: 'Flight',
  OrderId: '7',
  Name: 'MU5101',
  FromName: '虹桥国际机场 T2',
  StartTime: '2024-03-09T07:05:00',
  InsuranceProducts: [{ Name: '航空意外险', Price: 20 }],
  OrderInsurances: [
    { Key: 'company', Status: 1, TravelPayType: 1 },
    { Key: 'paid', Status: 2, TravelPayType: 2 },
    { Key: 'mine', Name: '延误险', Status: 1, TravelPayType: 2 },
    { Key: 'second', Status: 1, TravelPayType: 2 },
  ],
};

// Each row holds the name, the result without a mode and the result with 'remove'. The two differ
// only for a name without a terminal.
it.each([
  ['虹桥国际机场 T2', '虹桥 T2', '虹桥 T2'],
  ['虹桥国际机场', '虹桥国际机场', '虹桥'],
  ['南苑机场 T1', '南苑 T1', '南苑 T1'],
  [undefined, '', ''],
])('shortens %s', (name, blank, removed) => {
  expect([airportName(name), airportName(name, 'remove')]).toEqual([blank, removed]);
});

it('tells dates with their word, and nothing without a date', () => {
  const wordFor = (date: string) => `(${date})`;
  expect(dateWithWord('2024-03-09 07:05:00', wordFor)).toBe('2024年03月09日 (2024-03-09)');
  // A date in the year 1 counts as no date, just like undefined.
  expect([dateWithWord(undefined, wordFor), dateWithWord('0001-01-01T00:00:00', wordFor)]).toEqual([
    '',
    '',
  ]);
  expect(unpaidInsurance({ ...trip, OrderInsurances: undefined })).toBeUndefined();
});

@Component({
  imports: [FlightTripComponent, TrainTripComponent],
  template: `
    <div (click)="events.push('opened')">
      <app-flight-trip
        [trip]="trip()"
        [isShowInsurance]="isOffered()"
        (showInsuranceEvt)="events.push($event)"
        (payInsuranceEvt)="events.push($event)"
      />
      <app-train-trip [trip]="trip()" />
    </div>
  `,
})
class Host {
  readonly trip = signal<TripEntity | undefined>(trip);
  readonly isOffered = signal(true);
  readonly events: (string | InsuranceWish | InsurancePayment)[] = [];
}

it('offers insurances without opening the order, and leaves the trip as it is', async () => {
  TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const buttons = [...page.querySelectorAll('ion-button')];
  // Both buttons belong to the flight card; the train card isn't told to show insurances.
  expect(buttons.map((button) => button.textContent)).toEqual(['航空意外险(20)', '继续支付延误险']);
  for (const button of buttons) button.click();
  // The lengths must agree as well, so an 'opened' from a tap that bubbled up would fail here.
  expect(fixture.componentInstance.events).toMatchObject([
    { p: { Price: 20 }, trip: { OrderId: '7' } },
    { key: 'mine', tradeNo: '7' },
  ]);
  expect(page.querySelector('app-train-trip')?.textContent).toContain('07:05');
  // The cards cut and reword the time for display, and the record must keep its full text.
  expect(trip.StartTime).toBe('2024-03-09T07:05:00');

  fixture.componentInstance.isOffered.set(false);
  await fixture.whenStable();
  expect(page.querySelector('ion-button')).toBeNull();
  // Without a trip both cards must draw nothing, not fail on the absent record.
  fixture.componentInstance.trip.set(undefined);
  await fixture.whenStable();
  expect(page.textContent?.trim()).toBe('');
});
