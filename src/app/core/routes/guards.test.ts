import { TestBed } from '@angular/core/testing';
import { CanActivateFn, provideRouter, Router } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { IdentityService } from '~/core/identity/identity.service';
import type { IdentityNumbers } from '~/core/records/people';
import {
  AuthorizeGuard,
  BpmIdGuard,
  HomeRoleGuard,
  RoleHomeGuard,
  TabMyPageGuard,
  ToDefaultRouteGuard,
  UnrouteHomeGuard,
} from './guards';
import { StyleRouteGuard } from './style-route.guard';

const open = { children: [] };
const guarded = (path: string, guard: CanActivateFn) => ({ path, canActivate: [guard], ...open });

describe('route guards', () => {
  let router: Router;
  let api: FakeApi;

  beforeEach(() => {
    localStorage.clear();
    api = new FakeApi({ 'HrApiUrl-Workbench-Load': {} });
    const homes = ['tmc', 'public', 'bpm'].flatMap((role) => [`${role}-home`, `${role}-my`]);
    const paths = [
      'public-order-list',
      'login',
      'tmc-switch-company',
      'search',
      'search_qlv',
      'no-authorize',
    ];
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        provideRouter([
          { path: 'tabs', children: homes.map((name) => ({ path: `tab-${name}`, ...open })) },
          ...['tmc', 'public', 'bpm'].map((role) => ({ path: `tab-${role}-home`, ...open })),
          ...paths.map((path) => ({ path, ...open })),
          guarded('authorize', AuthorizeGuard),
          guarded('workbench', BpmIdGuard),
          guarded('role', HomeRoleGuard),
          guarded('my', TabMyPageGuard),
          guarded('start', UnrouteHomeGuard),
          guarded('styled', StyleRouteGuard),
          { path: 'styled_qlv', ...open },
          { path: 'tabs_qlv/tab-public-my_qlv', ...open },
          guarded('search_old', ToDefaultRouteGuard),
          guarded('**', RoleHomeGuard),
        ]),
      ],
    });
    router = TestBed.inject(Router);
    CoreHelper.Router = router;
  });

  async function landing(url: string, numbers?: IdentityNumbers): Promise<string> {
    const identity = numbers ? { Id: '1', Ticket: 't', Numbers: numbers } : null;
    TestBed.inject(IdentityService).setIdentity(identity);
    await router.navigateByUrl(url);
    return router.url;
  }

  it.each<[string, IdentityNumbers | undefined, string]>([
    ['workbench', { BpmId: '15' }, '/workbench'],
    ['workbench', { HrId: '3' }, '/no-authorize'],
    ['workbench', undefined, '/login'],
    ['/role', undefined, '/login'],
    ['/role', { HrId: '1', TmcId: '2' }, '/role'],
    ['/role', { HrId: '1', AgentId: '3' }, '/tmc-switch-company'],
    ['/role', { HrId: '1', BpmId: '4' }, '/tab-bpm-home'],
    ['/role', { TmcId: '2', BpmId: '4' }, '/tab-tmc-home'],
    ['/role', { BpmId: '4' }, '/tab-bpm-home'],
    ['/role', {}, '/tab-public-home'],
    ['/my', { AgentId: '3' }, '/tabs/tab-tmc-my'],
    ['/my', {}, '/tabs/tab-public-my'],
    ['/my', undefined, '/login'],
    ['/', { TmcId: '2' }, '/tabs/tab-tmc-home'],
    ['/unknown', { BpmId: '4' }, '/tabs/tab-bpm-home'],
    ['/unknown', undefined, '/login'],
  ])('%s for %j leads to %s', async (url, numbers, target) => {
    expect(await landing(url, numbers)).toBe(target);
  });

  it.each([
    ['/public-order-list?tabId=2', 'public'],
    ['/tabs/tab-public-my', 'public'],
    ['/search', 'tmc'],
  ])('from %s a company user goes home as %s', async (from, role) => {
    await landing(from, { TmcId: '2' });
    expect(await landing('/', { TmcId: '2' })).toBe(`/tabs/tab-${role}-home`);
    expect(TestBed.inject(HrService).roleSource.value).toBe(role);
  });

  it.each<[string, IdentityNumbers]>([
    ['tmc', { TmcId: '2' }],
    ['public', {}],
  ])('sets the role %s of the home that it leads to, and says why', async (role, numbers) => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    await landing('/role', numbers);
    expect(TestBed.inject(HrService).roleSource.value).toBe(role);
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith(expect.stringContaining('员工号')));
    alert.mockRestore();
  });

  it('remembers the page to come back to after login', async () => {
    expect(await landing('/authorize?id=5')).toBe('/login');
    expect(CoreHelper.getToPageAfterAuthorize()).toEqual({ path: '/authorize?id=5' });
    expect(await landing('/authorize', {})).toBe('/authorize');
  });

  it('tells agents in DingTalk that it is not for them', async () => {
    const { host } = hostInfo;
    hostInfo.host = 'dingtalk';
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    expect(await landing('/role', { HrId: '1', AgentId: '3' })).toBe('/login');
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('仅允许绑定钉钉的客户下的员工登录'));
    hostInfo.host = host;
    alert.mockRestore();
  });

  it('keeps a home closed while the app was opened for another screen', async () => {
    const params = CoreHelper.getQueryParamers();
    params['unroutehome'] = 'true';
    await router.navigateByUrl('/login');
    expect(await landing('/start', {})).toBe('/login');
    params['path'] = 'search';
    expect(await landing('/start', {})).toBe('/search');
    params['path'] = 'start';
    expect(await landing('/start', {})).toBe('/start');
    delete params['unroutehome'];
    delete params['path'];
  });

  it('opens the look of the style that the settings bring, with the same query', async () => {
    Object.assign(api, { getAppConfig: async () => CoreHelper.setStyle('qlv') });
    expect(await landing('/styled?a=1', {})).toBe('/styled_qlv?a=1');
    expect(await landing('/my', {})).toBe('/tabs_qlv/tab-public-my_qlv');
    CoreHelper.setStyle('');
    expect(await landing('/styled?a=2', {})).toBe('/styled?a=2');
  });

  it('leads from a look that does not exist to the screen', async () => {
    CoreHelper.setStyle('old');
    expect(await landing('/search_old?a=3', {})).toBe('/search?a=3');
  });
});
