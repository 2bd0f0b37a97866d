/*
 * Mounts the frame component as if in the installed iOS app and checks where each kind of address
 * ends up: in an iframe, in the in-app browser, or nowhere with a message. Shared helper objects
 * are changed before each case and put back afterwards, so that other tests don't inherit the fake
 * host.
 */
import { TestBed } from '@angular/core/testing';
import { givenPage } from '~/core/api/system-hosts';
import { handles } from '~/core/helper/handles';
import { hostInfo } from '~/core/helper/host-info';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import type { PhonePlugins } from '~/platform/bridge/phone-bridge';
import { WebFrameComponent } from './web-frame.component';

describe('a page in the installed app', () => {
  const { bridge } = PluginHelper;
  const { platform } = handles;
  // A copy, since Object.assign below writes into the shared object itself; the copy is what
  // afterEach restores from.
  const host = { ...hostInfo };
  const open = vi.fn(async () => undefined);

  beforeEach(() => {
    const Browser = { open, addListener: async () => ({ remove: async () => undefined }) };
    PluginHelper.bridge = { ...bridge, plugins: { Browser } as unknown as PhonePlugins };
    handles.platform = { ready: async () => 'dom' } as unknown as typeof platform;
    vi.spyOn(handles.CONFIG, 'getApiUrl').mockReturnValue('https://api.example.com');
    Object.assign(hostInfo, { host: 'app', system: 'ios' });
  });
  afterEach(() => {
    vi.restoreAllMocks();
    PluginHelper.bridge = bridge;
    handles.platform = platform;
    Object.assign(hostInfo, host);
  });

  // The stored file has no scheme and passes as a path, but it counts as strange and as the app's
  // own at once. Both outside and source are then empty, which leaves the message.
  it.each<[what: string, url: string, place: 'frame' | 'browser' | 'nowhere']>([
    ['of a stranger', 'https://stranger.test/', 'browser'],
    ['of a stranger, without protocol', '//stranger.test/', 'browser'],
    ['that the backend gave', givenPage('https://partner.test/'), 'frame'],
    ['that the app has stored', '/_capacitor_file_/data/evil.html', 'nowhere'],
    ['without a host', '//', 'nowhere'],
  ])('%s', async (_what, url, place) => {
    // The mock is shared by the cases, so calls from an earlier one would be counted here.
    open.mockClear();
    const fixture = TestBed.createComponent(WebFrameComponent);
    fixture.componentRef.setInput('url', url);
    await fixture.whenStable();
    // The component starts the browser from an effect without awaiting it, so the call may come
    // after the fixture is stable.
    await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(place === 'browser' ? 1 : 0));
    const element: HTMLElement = fixture.nativeElement;
    expect(!!element.querySelector('iframe')).toBe(place === 'frame');
    expect(element.textContent.includes('该地址无法打开')).toBe(place === 'nowhere');
  });
});
