import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import type { FlightSegment } from '~/flight/model/flight-records';
import { FlightSegmentItemQlvComponent } from './flight-segment-item-qlv.component';
import { FlightSegmentItemComponent } from './flight-segment-item.component';
import { PublicFlightSegmentItemComponent } from './public-flight-segment-item.component';

const flight: Partial<FlightSegment> = {
  Number: 'MU1',
  FlightNumber: 'MU1',
  AirlineName: '东航',
  TakeoffShortTime: '23:00',
  ArrivalShortTime: '02:15',
  AddOneDayTip: '+1天',
  FromAirportName: '上海虹桥国际机场',
  ToAirportName: '机场路机场',
  FromTerminal: 'T2',
  Duration: '3h15m',
  FlyTimeName: '3h15m',
  PlaneType: '333',
  Meal: 'S',
  IsStop: true,
  StopCity: { CityName: '郑州' },
  LowestFare: '680.1',
  Tax: 720.2,
  isLowestPrice: true,
};

const company = FlightSegmentItemComponent;
const skin = FlightSegmentItemQlvComponent;
const individual = PublicFlightSegmentItemComponent;

describe('flight rows', () => {
  const text = async (row: Type<unknown>, inputs: object) => {
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
    const fixture = TestBed.createComponent(row);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, '');
  };

  it.each<[Type<unknown>, boolean, string]>([
    [company, false, '23:003时15分02:15+1天上海虹桥T2停郑州路机场￥680当日低价东航MU1机型333'],
    [skin, false, '23:0002:15上海虹桥T2经停·郑州路机场￥680.10当日低价东航MU1机型333有餐食'],
    [skin, true, '23:0002:15上海虹桥T2经停·郑州路机场￥1400.30当日低价东航MU1机型333有餐食'],
    [individual, false, '23:003h15m02:15上海虹桥(T2)经停·郑州路机场￥680.10东航MU1机型333有餐食'],
    [individual, true, '23:003h15m02:15上海虹桥(T2)经停·郑州路机场￥1400.30东航MU1机型333有餐食'],
  ])('tell what their list needs: %o, ticket change %s', async (row, isExchange, shown) => {
    const inputs = { segment: flight, ...(row !== company && { isExchange }) };
    expect(await text(row, inputs)).toBe(shown);
  });

  it.each([
    [{ IsStop: false, LowestFare: 0 }, /^直飞低价.*￥0直飞低价/],
    [{ LowestFare: -1, isLowestPrice: false, FlyTimeName: '' }, /郑州路机场东航MU1$/],
  ])('of companies recommend a direct flight, and hide unknown prices', async (change, shown) => {
    const inputs = { segment: { ...flight, ...change }, isRecomendSegment: true };
    expect(await text(company, inputs)).toMatch(shown);
  });
});
