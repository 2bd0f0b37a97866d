/*
 * Runs `MemberService` against `FakeApi`, whose `replies` are set by method name before a call and
 * whose `requests` show what was sent. Each test starts with a new api and a logged-in user.
 * `shown` follows the address list through a subscription, so after an awaited call it holds the
 * latest state.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import type { AddressEntity, CredentialsChange } from './member-records';
import { MemberService } from './member.service';

/**
 * Gives a function, so that the rejected promise arises only when called and is not left unhandled
 * before.
 */
const refuse = (message: string) => () => Promise.reject(message);

describe('MemberService', () => {
  let api: FakeApi;
  let service: MemberService;
  let shown: AddressEntity[];

  beforeEach(() => {
    api = new FakeApi({});
    TestBed.configureTestingModule({ providers: api.providers });
    // Without a ticket and an `Id`, `getAddressList` answers with an empty list and sends nothing.
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
    service = TestBed.inject(MemberService);
    service.getAddressSource().subscribe((list) => (shown = list));
  });

  const ids = () => shown.map(({ Id, IsDefault }) => `${Id}${IsDefault ? ' default' : ''}`);

  async function loadAddresses(PageIndex: number, page: AddressEntity[]) {
    api.replies['ApiMemberUrl-Address-List'] = page;
    await firstValueFrom(service.getAddressList({ PageIndex }));
  }

  it('keeps the address list in step with what the server accepts', async () => {
    await loadAddresses(0, [{ Id: 1, IsDefault: true, City: '上海市' }, { Id: 2 }, { Id: 3 }]);
    // Address 3 comes on both pages but must be listed once.
    await loadAddresses(1, [{ Id: 3 }, { Id: 4 }]);
    expect(ids()).toEqual(['1 default', '2', '3', '4']);

    api.replies['ApiMemberUrl-Address-Add'] = { Id: 5 };
    // The new address goes first and takes the default from 1.
    await service.addAddress({ City: '杭州市', IsDefault: true });
    expect(ids()).toEqual(['5 default', '1', '2', '3', '4']);

    api.replies['ApiMemberUrl-Address-Modify'] = { Id: '1' };
    // Only the changed fields are given: the city stays, and the text '1' finds the address held
    // under the number 1.
    await service.modifyAddress({ Id: '1', Address: '世纪大道', IsDefault: true });
    expect(service.findAddress('1')).toMatchObject({ City: '上海市', Address: '世纪大道' });
    expect(ids()).toEqual(['5', '1 default', '2', '3', '4']);

    api.replies['ApiMemberUrl-Address-Remove'] = refuse('地址正在使用');
    // A refusal resolves with the whole reply here, where other calls reject, and the list keeps
    // its five addresses.
    expect(await service.removeAddress([2, 3])).toMatchObject({ Message: '地址正在使用' });
    expect(ids()).toHaveLength(5);
    api.replies['ApiMemberUrl-Address-Remove'] = null;
    await service.removeAddress([2, 3]);
    expect(api.sent('ApiMemberUrl-Address-Remove')[1]).toEqual({ Id: '2,3' });
    expect(ids()).toEqual(['5', '1 default', '4']);
  });

  it('forgets the former user, and drops replies that come too late for him', async () => {
    await loadAddresses(0, [{ Id: 1 }]);
    const late = Promise.withResolvers<unknown>();
    api.replies['ApiMemberUrl-Address-Add'] = () => late.promise;
    api.replies['ApiMemberUrl-Member-Get'] = () => late.promise;
    // Both requests must be under way before the user changes; their reply arrives only
    // afterwards.
    const replies = [service.addAddress({ City: '杭州市' }), service.getMember()];
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
    late.resolve({ Id: '9' });
    for (const reply of replies) await expect(reply).rejects.toBe('');
    expect(shown).toEqual([]);
  });

  it('asks nothing for addresses when nobody is logged in', async () => {
    TestBed.inject(IdentityService).removeIdentity();
    expect(await firstValueFrom(service.getAddressList())).toMatchObject({ Data: [] });
    expect(api.requests).toEqual([]);
  });

  it('shares the frequent travellers, and asks again while there are none', async () => {
    api.replies['ApiMemberUrl-Passenger-List'] = [];
    expect(await service.passengerList()).toEqual([]);
    api.replies['ApiMemberUrl-Passenger-List'] = [{ Id: '1', Number: '11010519491231002X' }];
    // The held list is empty, so the unforced call loads, too, and shares one request with the
    // forced one.
    const [list] = await Promise.all([service.passengerList(), service.passengerList(true, true)]);
    expect(list).toMatchObject([{ Id: '1', HideNumber: '110105********002X' }]);
    // Each caller gets an array of his own; shortening it leaves the held list whole.
    list!.pop();
    expect(await service.passengerList()).toHaveLength(1);
    expect(api.requests).toHaveLength(2);
  });

  it('tells of the documents that the server accepted', async () => {
    const changes: CredentialsChange[] = [];
    service.getCredentialsChangeSource().subscribe((change) => changes.push(change));
    api.replies['TmcApiHomeUrl-Credentials-Add'] = refuse('证件已存在');
    await expect(service.addCredentials({ Id: '0', Name: '李雨桐' })).rejects.toBe('证件已存在');
    // `Id` is sent as undefined, which `toEqual` treats as absent.
    expect(api.requests[0]!.Data).toEqual({ Name: '李雨桐', IsQlv: true });
    api.replies['ApiMemberUrl-Passenger-Remove'] = null;
    await service.noEmRemoveCredentials('7');
    // The refused add is missing, since a change is told only after its reply has succeeded.
    expect(changes).toEqual([{ action: 'remove' }]);
  });
});
