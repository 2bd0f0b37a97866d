/*
 * Drives the calendar row with the clock held in May 2027 and reads the outcome from the rendered
 * days. Days reach the row through setSelectedDaysSource, as a list sends them, or by default from
 * today, and taps come back through itemSelected into one shared array. The rendered days are read
 * only after whenStable has let the last change settle.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CalendarService } from '../calendar.service';
import { DaysCalendarComponent } from './days-calendar.component';

describe('DaysCalendarComponent', () => {
  let fixture: ComponentFixture<DaysCalendarComponent>;
  let page: HTMLElement;
  const tapped: string[] = [];

  beforeEach(async () => {
    // Month 4 is May. Only Date is faked: timers stay real, so that whenStable can settle.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 12, 15) });
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
    fixture = TestBed.createComponent(DaysCalendarComponent);
    page = fixture.nativeElement;
    tapped.length = 0;
    fixture.componentInstance.itemSelected.subscribe(({ date }) => tapped.push(date));
    await fixture.whenStable();
  });
  afterEach(() => vi.useRealTimers());

  const search = async (date: string) => {
    const service = TestBed.inject(CalendarService);
    service.setSelectedDaysSource([service.generateDayModelByDate(date)]);
    await fixture.whenStable();
  };
  const days = (rule = '') =>
    [...page.querySelectorAll<HTMLElement>(`[date]${rule}`)].map((day) => day.getAttribute('date'));
  const tap = (date: string) => page.querySelector<HTMLElement>(`[date="${date}"]`)!.click();

  // The length is max(0, 7 + 2 * before), where before is the distance from today, at most 7. 15
  // May gives 3 and so 13 days, 11 May gives -1 and 5 days, 8 May gives -4 and none.
  it.each([
    ['2027-05-12', 7, '2027-05-12'],
    ['2027-05-15', 13, '2027-05-12'],
    ['2027-06-11', 21, '2027-06-04'],
    ['2027-05-11', 5, '2027-05-12'],
    ['2027-05-08', 0, undefined],
  ])('shows around %s %i days', async (date, count, first) => {
    await search(date);
    expect([days().length, days()[0]]).toEqual([count, first]);
    expect(days('.active')).toEqual(days().filter((day) => day === date));
    expect(tapped).toEqual([]);
  });

  it.each([
    ['before', ['2027-05-13']],
    ['upTo', ['2027-05-13', '2027-05-14']],
  ])('opens the days from the begin date to %s the end date', async (bound, open) => {
    fixture.componentRef.setInput('beginDate', '2027-05-13');
    fixture.componentRef.setInput('endDate', '2027-05-14');
    fixture.componentRef.setInput('bound', bound);
    await fixture.whenStable();
    expect(days(':not(.not-enabled)')).toEqual(open);
  });

  it('tells of a tap once, and of none while it is disabled', async () => {
    tap('2027-05-14');
    await fixture.whenStable();
    expect(days('.active')).toEqual(['2027-05-14']);
    fixture.componentRef.setInput('disabled', true);
    // No wait is needed here: the tap handler reads the disabled signal itself.
    tap('2027-05-13');
    expect(tapped).toEqual(['2027-05-14']);
  });
});
