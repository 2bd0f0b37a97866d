/*
 * Plays pause and resume events on the document and counts how often the app is sent home. One
 * pause serves several resumes: after it the clock moves on by a minute, and the obstacles are
 * taken away one by one until nothing holds the user back.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BookingRegistry } from '~/core/booking-registry';
import { CoreHelper } from '~/core/helper/core-helper';
import { DingtalkHelper } from './dingtalk-helper';

it('leads home after a minute away, but not from a form, a change or a payment', async () => {
  let isChange = false;
  TestBed.inject(BookingRegistry).add(
    () => undefined,
    () => isChange,
  );
  CoreHelper.Injector = TestBed.inject(Injector);
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  const hasOverlay = vi.spyOn(CoreHelper, 'checkHasOverlay').mockResolvedValue(false);
  // Only Date is faked; the real setTimeout is needed below to let the asynchronous resume handler
  // finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  DingtalkHelper.listenResumePause();
  const tell = (event: string) => document.dispatchEvent(new Event(event));
  const resumeAfter = async (ms: number) => {
    vi.setSystemTime(Date.now() + ms);
    tell('resume');
    await new Promise((resolve) => setTimeout(resolve));
    return goRoot.mock.calls.length;
  };
  // Without an earlier pause even 90 seconds count for nothing.
  expect(await resumeAfter(90_000)).toBe(0);
  tell('pause');
  expect(await resumeAfter(59_999)).toBe(0);

  tell('pause');
  const outlet = document.createElement('ion-router-outlet');
  // The text field lies in the first screen, with another after it, and must still be found.
  outlet.innerHTML = '<app-form><textarea></textarea></app-form><app-other></app-other>';
  document.body.append(outlet);
  expect(await resumeAfter(60_000)).toBe(0);
  outlet.innerHTML = '<app-other></app-other>';
  isChange = true;
  // Zero more milliseconds suffice, as the minute since the last pause has already passed.
  expect(await resumeAfter(0)).toBe(0);
  isChange = false;
  outlet.remove();
  // Holds for one call, so the next resume finds no overlay and leads home.
  hasOverlay.mockResolvedValueOnce(true);
  expect(await resumeAfter(0)).toBe(0);
  expect(await resumeAfter(0)).toBe(1);
  expect(goRoot).toHaveBeenCalledWith('');
  vi.useRealTimers();
  vi.restoreAllMocks();
});
