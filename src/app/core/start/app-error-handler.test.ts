/*
 * Sends errors through the handler with a stubbed log service and compares the logged message for
 * three hosts, then checks that the two resize notices of browsers are dropped. The host record
 * and the plugin bridge are shared by whole modules, so both are remembered on load and put back
 * after each test.
 */
import { TestBed } from '@angular/core/testing';
import { hostInfo } from '~/core/helper/host-info';
import { smallStore } from '~/core/helper/small-store';
import { LogService } from '~/core/log/log.service';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import type { PhonePlugins } from '~/platform/bridge/phone-bridge';
import { AppErrorHandler } from './app-error-handler';

const host = { ...hostInfo };
const bridge = PluginHelper.bridge;
afterEach(() => {
  // Written back field by field, because the handler's module holds this same object.
  Object.assign(hostInfo, host);
  PluginHelper.bridge = bridge;
  localStorage.clear();
  vi.restoreAllMocks();
});

it('an uncaught error is logged with the host that runs the app, but no resize that took two passes', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const App = { getInfo: async () => ({ version: '3.10.0' }) };
  PluginHelper.bridge = { ...bridge, plugins: { App } as unknown as PhonePlugins };
  smallStore.set('apphcpversion', '3.10.2');
  const addException = vi.fn();
  TestBed.configureTestingModule({
    providers: [AppErrorHandler, { provide: LogService, useValue: { addException } }],
  });
  const handler = TestBed.inject(AppErrorHandler);
  // "lark" has no page name of its own and falls back to "H5"; a system that is not "ios" counts
  // as "android".
  const cases: [Partial<typeof hostInfo>, text: string][] = [
    [{ host: 'app', system: 'android' }, 'android app(appversion=3.10.0,hcpversion=3.10.2)'],
    [{ host: 'wechatMini', system: 'ios' }, 'ios WechatMini'],
    [{ host: 'lark', system: undefined }, 'android H5'],
  ];
  for (const [info, text] of cases) {
    Object.assign(hostInfo, info);
    handler.handleError('broken');
    // The handler returns before the log is written, as the report first waits for the platform
    // text.
    await vi.waitFor(() =>
      expect(addException).toHaveBeenLastCalledWith({
        Message: `应用内部错误,来自 ${text}`,
        Method: 'AppErrorHandler_',
        Error: 'broken',
      }),
    );
  }

  addException.mockClear();
  const words = ['loop limit exceeded', 'loop completed with undelivered notifications.'];
  for (const text of words) handler.handleError(new Error(`ResizeObserver ${text}`));
  // Still one console line per case: the handler left before its own `console.error`.
  expect(console.error).toHaveBeenCalledTimes(cases.length);
  expect(addException).not.toHaveBeenCalled();
});
