import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicFlightSearchQlvPage } from './public-flight-search-qlv.page';
import type { PublicFlightSearchPageBase } from './public-flight-search.base';
import { PublicFlightSearchPage } from './public-flight-search.page';

describe('individual flight search', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const queryParams = new BehaviorSubject<Params>({});
  let service: PublicFlightService;
  let fixture: ComponentFixture<PublicFlightSearchPageBase>;

  const show = async (screen: Type<PublicFlightSearchPageBase>) => {
    fixture = TestBed.createComponent(screen);
    await vi.waitFor(() => expect(service.getSearchFlightModel().toCity).toBeTruthy());
    await fixture.whenStable();
  };
  const tap = async (text: string) => {
    const buttons: HTMLElement[] = [
      ...fixture.nativeElement.querySelectorAll('button, ion-button'),
    ];
    buttons.find(({ textContent }) => textContent.includes(text))!.click();
    await fixture.whenStable();
  };
  const search = () => service.getSearchFlightModel();
  const set = (change: object) => service.setSearchFlightModelSource({ ...search(), ...change });
  const choose = () =>
    service.takeFlight({ Number: 'MU1', TakeoffTime: '' } as FlightSegment, {} as FlightFare);

  beforeEach(() => {
    vi.clearAllMocks();
    const api = new FakeApi({ 'HrApiUrl-Staff-Get': null });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: { queryParams } }],
    });
    service = TestBed.inject(PublicFlightService);
    vi.spyOn(service, 'checkIfTimeout').mockReturnValue(false);
    set({ Date: getAddDaysDate(3), BackDate: getAddDaysDate(5) });
  });

  it('drops chosen flights with the kind of trip, and opens the list for it', async () => {
    await show(PublicFlightSearchPage);
    choose();
    const segment = fixture.nativeElement.querySelector('ion-segment');
    segment.dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'round' } }));
    expect(service.legs()).toEqual([]);
    await tap('查询航班');
    await vi.waitFor(() => expect(open).toHaveBeenCalledWith('public-flight-roundtrip-list'));
    // A ticket is changed one way, whatever was searched before.
    set({ isExchange: true });
    await tap('查询航班');
    await vi.waitFor(() => expect(open).toHaveBeenLastCalledWith('public-flight-list'));
    expect(search().Date).toBe(getAddDaysDate(3));
  });

  it('forgets chosen flights when the user goes back, not when he searches', async () => {
    await show(PublicFlightSearchPage);
    choose();
    await tap('查询航班');
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    expect(await fixture.componentInstance.canDeactivate()).toBe(true);
    expect(service.legs()).toHaveLength(1);
    fixture.destroy();
    await show(PublicFlightSearchPage);
    expect(await fixture.componentInstance.canDeactivate()).toBe(true);
    expect(service.legs()).toEqual([]);
  });

  it('is no part of a ticket change that was left unasked', async () => {
    set({ isExchange: true });
    service.setBookInfosSource([
      { id: 'a', passenger: {}, credential: {}, exchangeInfo: { ticket: { Id: '7' }, trip: {} } },
    ]);
    await show(PublicFlightSearchPage);
    expect(search()).toMatchObject({ isExchange: false, isLocked: false });
    expect(service.getBookInfos()).toEqual([]);
  });

  it('offers no round trips in the product’s own style', async () => {
    await show(PublicFlightSearchQlvPage);
    await tap('往返');
    expect(alert).toHaveBeenCalledWith(expect.stringContaining('暂未开启'));
    set({ isRoundTrip: true });
    await tap('查询航班');
    await vi.waitFor(() => expect(open).toHaveBeenCalledWith('public-flight-list'));
  });
});
