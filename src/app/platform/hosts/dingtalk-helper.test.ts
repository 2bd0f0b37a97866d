import { CoreHelper } from '~/core/helper/core-helper';
import { DingtalkHelper } from './dingtalk-helper';

it('leads home after a minute away, but not from a booking or a payment', async () => {
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  const hasOverlay = vi.spyOn(CoreHelper, 'checkHasOverlay').mockResolvedValue(false);
  vi.useFakeTimers({ toFake: ['Date'] });
  DingtalkHelper.listenResumePause();
  const tell = (event: string) => document.dispatchEvent(new Event(event));
  const resumeAfter = async (ms: number) => {
    vi.setSystemTime(Date.now() + ms);
    tell('resume');
    await new Promise((resolve) => setTimeout(resolve));
    return goRoot.mock.calls.length;
  };
  expect(await resumeAfter(90_000)).toBe(0);
  tell('pause');
  expect(await resumeAfter(59_999)).toBe(0);

  tell('pause');
  const outlet = document.createElement('ion-router-outlet');
  outlet.innerHTML = '<app-tmc-flight-book></app-tmc-flight-book><app-other></app-other>';
  document.body.append(outlet);
  expect(await resumeAfter(60_000)).toBe(0);
  outlet.remove();
  hasOverlay.mockResolvedValueOnce(true);
  expect(await resumeAfter(0)).toBe(0);
  expect(await resumeAfter(0)).toBe(1);
  expect(goRoot).toHaveBeenCalledWith('');
  vi.useRealTimers();
  vi.restoreAllMocks();
});
