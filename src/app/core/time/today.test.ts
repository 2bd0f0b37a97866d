import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getAddDaysDate } from '~/core/helper/dates';
import { followDays, onAppReturn, onNewDay } from './today';

beforeEach(() => {
  const now = Date.UTC(2030, 4, 1, 15, 59, 50); // ten seconds before midnight in China
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now });
  followDays();
});
afterEach(() => vi.useRealTimers());

it('what names a day names the next one from midnight in China, or from the return to the app', () => {
  const tomorrow = computed(() => getAddDaysDate(1));
  const newDay = vi.fn();
  const returned = vi.fn();
  TestBed.runInInjectionContext(() => {
    onNewDay(newDay);
    onAppReturn(returned);
  });
  TestBed.tick();
  const seen = () => {
    TestBed.tick();
    return [tomorrow(), newDay.mock.calls.length, returned.mock.calls.length];
  };
  expect(seen()).toEqual(['2030-05-02', 0, 0]);
  vi.advanceTimersByTime(10_000);
  expect(seen()).toEqual(['2030-05-03', 1, 0]);
  vi.setSystemTime(Date.UTC(2030, 4, 4, 1)); // a phone that slept
  document.dispatchEvent(new Event('visibilitychange'));
  expect(seen()).toEqual(['2030-05-05', 2, 1]);
});
