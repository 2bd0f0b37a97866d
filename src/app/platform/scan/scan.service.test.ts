/*
 * Checks that overlapping requests share one scanner screen and that only the first receives its
 * code.
 */
import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { ScanService } from './scan.service';

it('a button tapped twice opens one scanner, whose code reaches who asked first', async () => {
  playPhone('android');
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  const service = TestBed.inject(ScanService);
  const first = service.getScanResultAsync();
  expect(await service.getScanResultAsync()).toBeUndefined();
  // The service's subjects don't replay: a code sent before the first request listens would be
  // lost.
  await vi.waitFor(() => expect(go).toHaveBeenCalled());
  service.endScan('code');
  expect(await first).toBe('code');
  expect(go).toHaveBeenCalledTimes(1);
  go.mockRestore();
});
