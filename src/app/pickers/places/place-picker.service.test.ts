/*
 * Drives the picker services through the page they put into the document, with a faked API but the
 * real history in localStorage. A request opens a page and is left waiting; taps find elements by
 * their text, and what the promise gives later lands in the shared list of answers. A service
 * keeps its page after closing, so several tests open it again on the same instance to see what
 * the earlier request or choice left behind.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import type { TrafficlineEntity } from '~/core/records/places';
import type { CityPickerOptions } from './city-picker.records';
import { FlightCityService, PublicFlightCityService, TmcHotelCityService } from './city-services';
import type { PlacePickerService } from './place-picker.service';

const place = (Code: string, Name: string, more: Partial<TrafficlineEntity> = {}) => ({
  Code,
  Name,
  Nickname: Name,
  CityName: Name,
  Pinyin: Code,
  ...more,
});
/**
 * The first is a city and a hot place, the others are airports. Pinyin is the code here, so the
 * three fall under the letters B, P and C.
 */
const home = [
  place('BJS', '北京', { IsHot: true, Tag: 'AirportCity' }),
  place('PEK', '北京首都', { Tag: 'Airport' }),
  place('CTU', '成都', { Tag: 'Airport' }),
];
const abroad = [place('LHR', '伦敦', { IsHot: true, DestinationAreaType: 9 })];

describe('place pickers', () => {
  let answers: unknown[];
  // The service gives the page's host the request's pageClassName as a class, which is how it is
  // found here.
  const page = () => document.querySelector<HTMLElement>('.test-picker')!;
  const texts = (selector: string) =>
    [...page().querySelectorAll(selector)].map((element) => element.textContent.trim());
  const settle = () => TestBed.inject(ApplicationRef).whenStable();

  // The promise is not awaited, since it stays pending while the page is open. The options are
  // spread last, so an explicit undefined removes the default list.
  const request = async (service: PlacePickerService, options: Partial<CityPickerOptions> = {}) => {
    void service
      .onSelectCity({
        pageClassName: 'test-picker',
        isShowPage: true,
        domesticAirports: home,
        ...options,
      })
      .then((answer) => answers.push(answer));
    await settle();
  };
  // The text must match in full after trimming: a row that reads 成都(成都) is not found by 成都.
  const tap = async (text: string, selector = 'button, ion-button') => {
    const found = await vi.waitFor(() => {
      const elements = [...page().querySelectorAll<HTMLElement>(selector)];
      const element = elements.find(({ textContent }) => textContent.trim() === text);
      expect(element, text).toBeDefined(); // the rows of later letters come frame by frame
      return element!;
    });
    found.click();
    await settle();
  };
  const answered = () =>
    answers.map((answer) => {
      const { isDomestic, city } = answer as { isDomestic: boolean; city: TrafficlineEntity };
      return [city.Code, isDomestic];
    });

  // Histories are kept in localStorage, so one test's choices would show up as a history in the
  // next.
  beforeEach(() => {
    answers = [];
    localStorage.clear();
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  });
  // The host is appended to the document itself and page() takes the first match, so a host left
  // behind could stand in for the next test's page.
  afterEach(() => page()?.remove());

  it('answers a choice and remembers it', async () => {
    const service = TestBed.inject(FlightCityService);
    await request(service);
    // Without any history its heading is left out, and just the hot places have one.
    expect([service.isShowingPage, texts('h2')]).toEqual([true, ['热门城市']]);
    await tap('成都(成都)');
    expect([service.isShowingPage, answered()]).toEqual([false, [['CTU', true]]]);
    await request(service);
    expect(texts('h2')).toEqual(['历史记录', '热门城市']);
    // The button holds an icon and no text, hence the empty text and a selector by label.
    await tap('', '[aria-label="清空"]');
    expect(texts('h2')).toEqual(['热门城市']);
  });

  // Closing drops the waiting resolver without calling it, so the promise stays pending and
  // nothing reaches the answers.
  it('never answers when the user closes it, and null to a request that does', async () => {
    const service = TestBed.inject(FlightCityService);
    await request(service);
    await tap('取消');
    expect([service.isShowingPage, answers]).toEqual([false, []]);
    await request(service);
    // A request that does not show a page closes the service's current one, whatever class name it
    // gives. Its null goes to this caller; the request that was waiting stays unanswered.
    expect(await service.onSelectCity({ pageClassName: '', isShowPage: false })).toBeNull();
    expect([service.isShowingPage, answers]).toEqual([false, []]);
  });

  // The empty list of the first request leaves room for the second to fill. From then on the page
  // has entries, so the third request's XMN is ignored and no X appears among the letters.
  it('keeps its first entries, unless there were none', async () => {
    const service = TestBed.inject(FlightCityService);
    await request(service, { domesticAirports: [] });
    await request(service);
    await request(service, { domesticAirports: [place('XMN', '厦门')] });
    expect(texts('h3')).toEqual(['B', 'C', 'P']);
  });

  // The side in an answer comes from looking the place up in the domestic list, not from the tab
  // that is open.
  it('says on which side a place lies, whatever side is shown', async () => {
    const service = TestBed.inject(FlightCityService);
    const both = { isDomestic: false, internationalAirports: abroad };
    await request(service, both);
    expect(texts('.ui-tabs .active')).toEqual(['国际/港澳台']);
    await tap('欧洲');
    await tap('伦敦');
    expect(texts('.body h2')).toEqual(['热门城市']); // no history of the areas

    // Focusing the search bar on the international side and then switching tabs must search the
    // domestic places, where CTU is found.
    await request(service, both);
    page().querySelector('ion-searchbar')!.dispatchEvent(new CustomEvent('ionFocus'));
    await settle();
    await tap('国内'); // the search goes on there
    await tap('成都CTU(成都)', '.place');
    await request(service, both);
    page().querySelector('ion-searchbar')!.dispatchEvent(new CustomEvent('ionFocus'));
    await settle();
    await tap('伦敦LHR(伦敦)', '.place');
    // The history shows on both sides while the request offers both, so LHR can be tapped under
    // the domestic tab and is still answered as not domestic.
    await request(service, both);
    await tap('国内');
    await tap('伦敦', '.body button');
    expect(answered()).toEqual([
      ['LHR', false],
      ['CTU', true],
      ['LHR', false],
      ['LHR', false],
    ]);
    // Without international places in the request, the history keeps domestic places only,
    // although LHR is still stored.
    await request(service);
    expect(texts('.body button')).not.toContain('伦敦'); // in a domestic search
  });

  // The hidden city BJS is gone from the hot cells and the letters, and PEK is hot because the
  // request adds it.
  it('shows airports in place of their cities', async () => {
    await request(TestBed.inject(FlightCityService), {
      isShowAirports: true,
      hideCityCodes: ['BJS'],
      extraHotAirports: ['PEK'],
    });
    expect(texts('h2')).toEqual(['热门选择']);
    expect(texts('app-place-cells button')).toEqual(['北京首都']);
    expect(texts('h3')).toEqual(['C', 'P']);

    // The search runs over all entries before hidden ones are dropped, so the code of the hidden
    // BJS still leads to PEK.
    const bar = page().querySelector('ion-searchbar')!;
    bar.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'bjs' } }));
    await settle();
    expect(texts('ion-content .place')).toEqual(['北京首都PEK(北京首都)']);
  });

  it('answers hotel cities before anything else can be tapped', async () => {
    const service = TestBed.inject(TmcHotelCityService);
    // The list is looked for in domesticAirports, then cities, then dCities, so the first must be
    // undefined for dCities to count. Likewise isShow counts only while isShowPage is undefined.
    const options = { isShowPage: undefined, isShow: true, domesticAirports: undefined };
    await request(service, { ...options, dCities: home });
    await tap('成都(成都)');
    expect([service.isShowingPage, answered()]).toEqual([false, [['CTU', true]]]);
  });

  // The service overrides both display options given here: the row reads 成都(成都), without CTU.
  it('shows individuals cities, not codes, and shares their history with car rental', async () => {
    const shared = 'flight_cached_histories_cities_key';
    localStorage.setItem(shared, JSON.stringify([home[2]]));
    const codes = { isShow3Code: true, isShowCityName: false };
    const options = { domesticAirports: undefined, cities: home, ...codes };
    await request(TestBed.inject(PublicFlightCityService), options);
    // The stored CTU comes first as history, then BJS as the hot place.
    expect(texts('app-place-cells button')).toEqual(['成都', '北京']);
    await vi.waitFor(() => expect(texts('app-place-letters .place')).toContain('成都(成都)'));
  });
});
