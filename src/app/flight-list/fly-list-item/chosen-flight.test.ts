import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import type { FlightSegment } from '~/flight/model/flight-records';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { FlyListItemComponent } from './fly-list-item.component';

const leg = (Number: string, from: string, to: string, door: string): FlightSegment => ({
  Number,
  FromAirport: '',
  ToAirport: '',
  FromAirportName: from,
  ToAirportName: to,
  FromTerminal: door,
  ToTerminal: 'T2',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '',
  PlaneType: '333',
  IsTransfer: true,
  Transfer: { CityName: '西安', Duration: '2h' },
});
const legs = [leg('MU1', '虹桥', '咸阳', 'T1'), leg('MU2', '咸阳', '首都', 'T3')];

describe('the chosen flight', () => {
  const text = (component: Type<unknown>, inputs: object) => {
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
    const fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, '');
  };

  it('is its first segment, with the price unless the screen shows it', () => {
    const inputs = {
      flightSegments: legs,
      flightPolicy: { Id: '', Cabin: { Id: '', SalesPrice: 1234.5 } },
    };
    expect(text(FlyListItemComponent, inputs)).toBe('虹桥T1咸阳T2MU1机型333其他￥1235');
    TestBed.resetTestingModule();
    expect(text(FlyListItemComponent, { ...inputs, showDetails: true })).not.toContain('￥');
  });

  it('lists its legs, the change of planes before the last', () => {
    expect(text(TmcFlightTransferComponent, { flight: { transferSegments: legs } })).toBe(
      '虹桥T1咸阳T2MU1机型333其他中转西安2h咸阳T305-01首都T2MU2机型333其他',
    );
    expect(legs.map(({ showRemind }) => showRemind)).toEqual([undefined, 2]);
  });
});
