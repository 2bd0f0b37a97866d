/*
 * Tests `HrService` on a `FakeApi`, with the identity set before the service is first injected,
 * because its constructor derives the role from whoever is logged in. The numbers in the identity
 * decide nearly everything here: the role, whether a missing staff record is a failure, and which
 * stored workbench applies. A last test calls `invitationData` directly, without any service.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import type { IdentityNumbers } from '~/core/records/people';
import { invitationData } from './hr-invitations';
import { HrService } from './hr.service';

const workbench = 'HrApiUrl-Workbench-Load';

describe('HrService', () => {
  let api: FakeApi;

  beforeEach(() => {
    localStorage.clear();
    api = new FakeApi({ [workbench]: {}, 'HrApiUrl-Staff-ComfirmInfo': null });
    TestBed.configureTestingModule({ providers: api.providers });
  });
  // The workbench test replaces functions of the shared `CoreHelper`, which would otherwise stay
  // replaced for the tests after it.
  afterEach(() => vi.restoreAllMocks());

  function serviceFor(Numbers: IdentityNumbers): HrService {
    const identity = { Id: '1', Ticket: 't', Name: 'staff', Numbers };
    TestBed.inject(IdentityService).setIdentity(identity);
    return TestBed.inject(HrService);
  }

  // An agent number outranks a BPM number in the first row. In the second the role is "bpm", which
  // `getRoleSource` holds back, so its subscriber has heard nothing.
  it.each([
    [{ AgentId: '7', BpmId: '6' }, 'tmc', 'tmc'],
    [{ BpmId: '6' }, 'bpm', undefined],
    [{}, 'public', 'public'],
  ])('role of %j: %s, told to the tab bars: %s', (numbers, role, told) => {
    const service = serviceFor(numbers);
    let seen: string | undefined;
    service.getRoleSource().subscribe((one) => (seen = one));
    expect([service.roleSource.value, seen]).toEqual([role, told]);
  });

  it('prefers the role of the last run, once it has been read', async () => {
    // Has to be stored before the service is built, since the constructor reads it once. Until
    // that read ends the role is "public", from the empty numbers.
    api.stored.set('key_last_enterrole', 'bpm');
    const service = serviceFor({});
    await vi.waitFor(() => expect(service.roleSource.value).toBe('bpm'));
  });

  it('fills in who a self-booking staff member is', async () => {
    api.replies['HrApiUrl-Staff-Get'] = { BookType: 'Self' };
    const service = serviceFor({ TmcId: '9' });
    expect(await service.isSelfBookType()).toBe(true);
    expect(await service.getStaffAsync()).toMatchObject({ AccountId: '1', Name: 'staff' });
    // The two calls differ in whether the overlay shows, which makes no second load.
    expect(api.requests).toHaveLength(1);
  });

  it('takes a user without staff record for neither kind of booker', async () => {
    // No reply is set for the staff record, so the load fails. Without an `HrId` that failure
    // counts as having no record.
    const service = serviceFor({ TmcId: '9' });
    expect([await service.isSelfBookType(), await service.isAllBookType()]).toEqual([false, false]);
  });

  it('takes nobody whose staff record cannot be had for somebody who books for others', async () => {
    api.replies['HrApiUrl-Staff-Get'] = () => Promise.reject('系统繁忙');
    // An `HrId` without an `AgentId` marks a company's staff member, for whom the failure must
    // reach the caller instead of turning into false.
    await expect(serviceFor({ TmcId: '9', HrId: '5' }).isSelfBookType()).rejects.toBe('系统繁忙');
    // Agents and individual users have none.
    for (const Numbers of [{ AgentId: '2', HrId: '5' }, {}]) {
      TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
      expect(await TestBed.inject(HrService).isSelfBookType()).toBe(false);
    }
  });

  it('shows the menu of the last run at once, then the renewed one', async () => {
    const menu = (Name: string) => ({ Name, Value: [{ Name: '审批', ImageUrl: 'a.png' }] });
    // Menus are stored per user and, within that, per `HrId`: this one is for user 1 at company 5.
    api.stored.set('1_workbenches_cache_key', { 5: [menu('昨天')] });
    // The reply maps group names to items. The item without a name is dropped, and the group that
    // is null stays as an empty one, as the stored result below shows.
    api.replies[workbench] = { 今天: [...menu('今天').Value, { ImageUrl: 'b.png' }], 其他: null };
    vi.spyOn(CoreHelper, 'isApp').mockReturnValue(true);
    vi.spyOn(CoreHelper, 'image2Base64').mockResolvedValue('data:image/png;base64,AA');
    const service = serviceFor({ HrId: '5' });
    const seen: (string[] | undefined)[] = [];
    service.workbenchesUpdatedSource.subscribe((groups) =>
      seen.push(groups?.map(({ Name }) => Name)),
    );
    // The source starts as undefined, then passes on the stored menu, and last the one from the
    // server.
    await vi.waitFor(() => expect(seen).toEqual([undefined, ['昨天'], ['今天', '其他']]));
    expect(await service.getWorkbenches()).toHaveLength(2);
    expect(api.sent(workbench)).toHaveLength(1);
    // The images are put into the stored menu after the menu itself has been shown, so this too
    // has to be waited for.
    await vi.waitFor(() =>
      expect(api.stored.get('1_workbenches_cache_key')).toMatchObject({
        5: [{ Value: [{ ImageBase64: 'data:image/png;base64,AA' }] }, { Value: [] }],
      }),
    );
  });

  it('has no menu for a company user without staff number', async () => {
    // Without an `HrId` there is no company to load a menu for, and the server is not asked at
    // all.
    expect(await serviceFor({ TmcId: '9' }).getWorkbenches()).toBeNull();
    expect(api.requests).toEqual([]);
  });

  it('confirms only what is confirmed', async () => {
    const service = serviceFor({});
    await service.comfirmInfo({ IsModifyPassword: true, IsModifyCredentials: false });
    // The flag that is false is left out, not sent as false.
    expect(api.sent('HrApiUrl-Staff-ComfirmInfo')).toEqual([{ IsModifyPassword: true }]);
  });
});

it('turns an application into what the server takes', () => {
  expect(
    invitationData({
      gender: '女',
      birthday: '1990-02-03T00:00:00',
      country: { Id: '1', Code: 'CN' },
    }),
  ).toMatchObject({ Gender: 'F', Birthday: '1990-02-03', Country: 'CN', CountryId: '1' });
  expect(invitationData({ gender: '男' })).toMatchObject({ Gender: 'M', Birthday: '' });
});
