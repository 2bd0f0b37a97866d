import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CalendarOptions, DayModel } from '../day-model';
import { CalendarComponent } from './calendar.component';

const { Flight, Hotel } = FlightHotelTrainType;
const { checkIn, departureTrip } = TripType;

describe('CalendarComponent', () => {
  const dismiss = vi.fn<(days: DayModel[]) => Promise<boolean>>();
  const holidays = vi.fn();
  let fixture: ComponentFixture<CalendarComponent>;
  let page: HTMLElement;

  beforeEach(() => {
    vi.useFakeTimers({
      toFake: ['setTimeout', 'clearTimeout', 'Date'],
      now: new Date(2027, 4, 12, 9),
    });
    vi.spyOn(console, 'debug').mockReturnValue();
    dismiss.mockReset();
    holidays.mockReset().mockReturnValue([]);
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({ 'ApiHomeUrl-Home-GetCalendar': holidays }).providers,
        { provide: ModalController, useValue: { dismiss } },
      ],
    });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const open = async (options: CalendarOptions) => {
    fixture = TestBed.createComponent(CalendarComponent);
    for (const [name, value] of Object.entries(options)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    page = fixture.nativeElement;
  };
  /** A day of the first month shown. */
  const day = (number: number) =>
    page.querySelectorAll<HTMLElement>('section:first-of-type app-day:not(.last-month-day)')[
      number - 1
    ]!;
  const tap = async (number: number) => {
    day(number).click();
    await fixture.whenStable();
  };
  const textOf = (number: number) => day(number).textContent.replace(/\s+/g, '');
  const closedWith = () => {
    vi.advanceTimersByTime(100);
    return dismiss.mock.calls.map(([days]) => days.map(({ date }) => date));
  };

  it('begins with the last night, also when it lies in the month before', async () => {
    vi.setSystemTime(new Date(2027, 5, 1, 5));
    const stay = { beginDate: '2027-06-01', endDate: '2027-06-02', isMulti: true };
    await open({ forType: Hotel, tripType: checkIn, ...stay, isCanSelectYesterday: true });
    await tap(31);
    expect(textOf(31)).toContain('入住');
  });

  it('takes a stay of two days', async () => {
    const [beginDate, endDate] = ['2027-05-13', '2027-05-15'];
    await open({ forType: Hotel, tripType: checkIn, isMulti: true, beginDate, endDate });
    expect([textOf(13), textOf(15)]).toEqual(['入住13初八', '离店15初十']);
    expect(day(14).className).toContain('between-selected-days');

    await tap(22);
    expect([textOf(13), textOf(22)]).toEqual(['13初八', '请选择离店日期入住22十七']);
    await tap(22); // no stay of no night
    await tap(20); // an earlier day starts anew
    await tap(22);
    expect([textOf(20), textOf(22)]).toEqual(['入住20十五', '共2晚离店22十七']);
    await tap(25);
    expect(closedWith()).toEqual([['2027-05-20', '2027-05-22']]);
  });

  it('takes the same day there and back', async () => {
    await open({ forType: Flight, tripType: departureTrip, isMulti: true });
    await tap(20);
    await tap(20);
    expect(textOf(20)).toContain('往返');
    expect(closedWith()).toEqual([['2027-05-20', '2027-05-20']]);
  });

  it('closes once, with what is chosen by then', async () => {
    await open({ forType: Flight });
    const back = page.querySelector<HTMLElement>('ion-toolbar ion-button')!;
    back.click();
    back.click();
    expect(closedWith()).toEqual([[]]);
  });

  it('says why a day cannot be chosen', async () => {
    const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    await open({ forType: Flight });
    await tap(11);
    expect(toast).toHaveBeenCalledWith('请选择其他日期', 1000, 'middle');
    fixture.componentRef.setInput('disabledSelectDateReason', '只能改签到原日期之前');
    await tap(11);
    expect(alert).toHaveBeenCalledWith('只能改签到原日期之前');
    expect(closedWith()).toEqual([]);
  });

  it('shows holidays that come late', async () => {
    const reply = Promise.withResolvers<unknown>();
    holidays.mockReturnValue(reply.promise);
    await open({ forType: Flight });
    expect(textOf(1)).toBe('1廿五');
    reply.resolve([{ Date: '2027-05-01', Name: '劳动节' }]);
    await vi.waitFor(() => expect(textOf(1)).toBe('1劳动节休'));
  });

  it('adds earlier months when pulled, and later ones at the end', async () => {
    const titles = () => [...page.querySelectorAll('h2')].map((title) => title.textContent);
    const fire = async (tag: string, type: string) => {
      const element = page.querySelector(tag)!;
      Object.assign(element, { complete: async () => undefined });
      element.dispatchEvent(new CustomEvent(type));
      await fixture.whenStable();
    };
    await open({ forType: Flight, beginDate: '2027-08-01' });
    await fire('ion-refresher', 'ionRefresh');
    expect(titles()[0]).toBe('2027年05月');
    await fire('ion-infinite-scroll', 'ionInfinite');
    expect(titles().at(-1)).toBe('2027年12月');
    expect(titles()).toHaveLength(8);
  });
});
