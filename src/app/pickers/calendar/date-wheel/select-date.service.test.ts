/*
 * Checks that both choosers still settle when hiding the keyboard fails on Android. A rejection in
 * either would fail the test; the length only confirms that both were awaited.
 */
import { TestBed } from '@angular/core/testing';
import { Overlays } from '~/core/overlays';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { SelectDateService } from './select-date.service';

it('lets the user choose on a phone that has no keyboard to hide', async () => {
  playPhone('android');
  const modal = async () => '2000-01-02';
  TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: { modal } }] });
  const service = TestBed.inject(SelectDateService);
  expect([await service.chooseDate(), await service.chooseTime()]).toHaveLength(2);
});
