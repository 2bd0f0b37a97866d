/*
 * Renders each search-day display with the same date and compares its visible words, in page
 * order, with one expected line. The date is long past, so the description is the weekday and no
 * clock has to be held.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { SearchDayBase } from './search-day-base';
import {
  SearchDayComponent,
  SearchDayDfComponent,
  SearchDayDyComponent,
  SearchDayQlvComponent,
  SearchDayWeekComponent,
} from './search-day.component';

describe('search-day displays', () => {
  it.each<[Type<SearchDayBase>, Record<string, unknown>, string]>([
    [SearchDayComponent, {}, '5 周二 2024-03-05'],
    [SearchDayComponent, { isCheckIn: true }, '5 周二 入住 2024-03-05'],
    [SearchDayComponent, { langOpt: { isShowDayDesc: false } }, '5 2024-03-05'],
    [SearchDayWeekComponent, {}, '3月5日 周二'],
    [SearchDayQlvComponent, {}, '03月05日 星期二'],
    [SearchDayQlvComponent, { isCheckOut: true }, '03月05日'],
    [SearchDayDyComponent, {}, '2024年03月05日 星期二'],
    [SearchDayDfComponent, { isCheckOut: true }, '周二离店 03月05日'],
    [SearchDayDfComponent, { isCheckIn: true, langOpt: { isShowDayDesc: false } }, '入住 03月05日'],
  ])('%o with %o', async (display, inputs, text) => {
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
    const fixture = TestBed.createComponent(display);
    for (const [name, value] of Object.entries({ ...inputs, day: '2024-03-05' }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    // An empty day makes the linked signal return its former value, so the text below must still
    // be that of 5 March.
    fixture.componentRef.setInput('day', ''); // keeps what it showed
    await fixture.whenStable();
    // A small inside a span is left out, because the text of the span already contains it and the
    // date would appear twice.
    const words = [
      ...fixture.nativeElement.querySelectorAll('b, span, small:not(span small)'),
    ] as HTMLElement[];
    const shown = words.map((word) => word.textContent.replace(/\s+/g, ' ').trim()).join(' ');
    expect(shown).toBe(text);
  });
});
