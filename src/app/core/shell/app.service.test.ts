/*
 * Tests the channel name for several hosts and sellers, and the look back through visited
 * addresses. Both run against the real `AppService`, with a faked API and three empty routes.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { Host, hostInfo } from '~/core/helper/host-info';
import { IdentityService } from '~/core/identity/identity.service';
import { AppService } from './app.service';

describe('AppService', () => {
  beforeEach(() => {
    localStorage.clear();
    const routes = ['a', 'b', 'c'].map((path) => ({ path, children: [] }));
    TestBed.configureTestingModule({
      providers: [...new FakeApi({}).providers, provideRouter(routes)],
    });
  });

  // The last row's host has no entry of its own among the channels and falls back to `H5`.
  it.each<[Host, string | undefined, string]>([
    ['app', '7', '代理android'],
    ['app', undefined, '客户android'],
    ['dingtalk', undefined, '客户DingtalkH5'],
    ['browser', undefined, '客户H5'],
  ])('sells in %s for agent %s as %s', async (host, AgentId, channel) => {
    // `hostInfo` is one object shared by the rows, so its values are copied first and written back
    // at the end.
    const before = { ...hostInfo };
    Object.assign(hostInfo, { host, system: 'android' });
    const identity = { Id: '1', Ticket: 't', Numbers: { AgentId } };
    TestBed.inject(IdentityService).setIdentity(identity);
    expect(await TestBed.inject(AppService).getChannel()).toBe(channel);
    Object.assign(hostInfo, before);
  });

  it('finds the page before the one that led here, each address counted once', async () => {
    // Injected before the first visit, since the service hears of navigations from its constructor
    // on.
    const service = TestBed.inject(AppService);
    const visit = async (...paths: string[]) => {
      for (const path of paths) await TestBed.inject(Router).navigateByUrl(path);
    };
    await visit('/a', '/b', '/c');
    // From a, b, c the call keeps only a. The next visits make that b, a, c, of which b remains.
    expect(service.getLatestPreNoAuthPage()).toBe('/a');
    await visit('/b', '/a', '/c');
    expect(service.getLatestPreNoAuthPage()).toBe('/b');
  });
});
