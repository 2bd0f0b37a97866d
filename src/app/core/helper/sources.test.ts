import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { handles } from './handles';
import { getNetWorkStatus$, listenNetworkStatus } from './sources';

it('tells of a network when one comes, not with every report of the phone', async () => {
  handles.isQuiet = true;
  const reports: boolean[] = [];
  getNetWorkStatus$.subscribe((isOnline) => reports.push(isOnline));
  const phone = playPhone('android');
  listenNetworkStatus();
  await vi.waitFor(() => {
    phone.connect(false);
    expect(reports.splice(0).at(-1)).toBe(false);
  });
  for (const connected of [false, true, true, true, false, true]) phone.connect(connected);
  expect(reports).toEqual([true, false, true]);
});
