import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import type { IdentityNumbers, StaffEntity } from '~/core/records/people';
import { LoginService } from '~/login/login.service';
import { ArrivalChecks, isInfoDue } from './arrival-checks';

it.each<[StaffEntity, staff: boolean, agent: boolean]>([
  [{}, false, false],
  [{ Password: 'first' }, false, true],
  [{ Password: 'first', IsModifyPassword: false, IsConfirmInfo: true }, true, true],
  [{ Password: '', IsModifyPassword: false, IsConfirmInfo: true }, false, false],
  [{ Password: 'first', IsModifyPassword: true, IsConfirmInfo: false }, true, false],
  [{ Password: 'first', IsModifyPassword: true, IsConfirmInfo: true }, false, false],
])('%j is due for staff: %s, for agents: %s', (record, staff, agent) => {
  expect([isInfoDue(record, false), isInfoDue(record, true)]).toEqual([staff, agent]);
});

describe('ArrivalChecks', () => {
  const go = vi.spyOn(CoreHelper, 'go');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const login = {
    checkIfForceAction: vi.fn(async () => undefined),
    openWantedPage: vi.fn(async () => undefined),
    dropWantedPage: vi.fn(),
    logout: vi.fn(async () => undefined),
  };
  let api: FakeApi;

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    go.mockResolvedValue(true);
    alert.mockResolvedValue(false);
    api = new FakeApi({
      'TmcApiHomeUrl-Workbench-Load': {},
      'TmcApiHomeUrl-Tmc-GetTmc': { Account: { Id: '9' } },
      'HrApiUrl-Staff-Get': { AccountId: '1', IsModifyPassword: true, IsConfirmInfo: true },
      'TmcApiHomeUrl-Staff-Credentials': [],
    });
    TestBed.configureTestingModule({
      providers: [...api.providers, provideRouter([]), { provide: LoginService, useValue: login }],
    });
    CoreHelper.Router = TestBed.inject(Router);
  });
  afterAll(() => vi.restoreAllMocks());

  function arrive(Id = '1', Numbers: IdentityNumbers = { TmcId: '3' }) {
    TestBed.inject(IdentityService).setIdentity({ Id, Ticket: 't', Numbers });
    return TestBed.runInInjectionContext(() => new ArrivalChecks());
  }

  it('asks for documents once, after all else, and opens the wanted page last', async () => {
    const checks = arrive();
    await checks.run();
    await checks.run();
    expect(alert).toHaveBeenCalledOnce();
    expect(alert.mock.calls[0]![0]).toBe('您尚未维护证件信息！');
    const [forced] = login.checkIfForceAction.mock.invocationCallOrder;
    const [wanted] = login.openWantedPage.mock.invocationCallOrder;
    const [asked] = alert.mock.invocationCallOrder;
    expect([forced, asked, wanted]).toEqual([forced, asked, wanted].sort((a, b) => a! - b!));
    expect(go).not.toHaveBeenCalled();
  });

  it('tells the company’s administrator why, then sends him away', async () => {
    const answer = Promise.withResolvers<boolean>();
    alert.mockReturnValue(answer.promise);
    const round = arrive('9').run();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('管理员请使用电脑端登录', true));
    expect(login.logout).not.toHaveBeenCalled();
    answer.resolve(true);
    await round;
    expect(login.logout).toHaveBeenCalledOnce();
    expect(login.checkIfForceAction).not.toHaveBeenCalled();
  });

  it('leads new staff to confirm their information, and asks nothing on top of it', async () => {
    api.replies['HrApiUrl-Staff-Get'] = { AccountId: '1', IsConfirmInfo: false };
    await arrive().run();
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-confirm-information');
    expect(alert).not.toHaveBeenCalled();
  });

  it('goes on when the company’s record cannot be had', async () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    delete api.replies['TmcApiHomeUrl-Tmc-GetTmc'];
    await arrive().run();
    expect(login.checkIfForceAction).toHaveBeenCalledOnce();
    expect(login.openWantedPage).toHaveBeenCalledOnce();
    error.mockRestore();
  });

  it('leaves the rest for later when the user has gone on', async () => {
    login.checkIfForceAction.mockImplementationOnce(async () => {
      vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/tmc-flight-search');
    });
    expect(await arrive().run()).toBe(false);
    expect(alert).not.toHaveBeenCalled();
    expect(login.dropWantedPage).toHaveBeenCalled();
  });
});
