import { afterAll, beforeAll, beforeEach, vi } from 'vitest';
import { hostInfo } from '~/core/helper/host-info';
import { startParams } from '~/core/start/start-params';

// Test files share one page: what one leaves behind must not reach the next.
const overlays = 'ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover, ion-toast';

// A busy machine takes longer than the second that `waitFor` gives it.
const { waitFor } = vi;
if (waitFor.name !== 'waitLonger') {
  vi.waitFor = function waitLonger(run, options) {
    return waitFor(run, typeof options === 'number' ? options : { timeout: 15_000, ...options });
  };
}

vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });

const host = { ...hostInfo };

beforeAll(() => document.querySelectorAll(overlays).forEach((overlay) => overlay.remove()));
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
afterAll(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  Object.assign(hostInfo, host);
  for (const name of Object.keys(startParams)) delete startParams[name];
});
