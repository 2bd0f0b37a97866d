import { TestBed } from '@angular/core/testing';
import { firstValueFrom, from } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ApiService } from '~/core/api/api.service';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { IdentityService } from '~/core/identity/identity.service';
import type { AddressEntity, CredentialsChange } from './member-records';
import { MemberService } from './member.service';

const answer = vi.fn<(request: RequestEntity) => ResponseEntity | Promise<ResponseEntity>>();
const api: Partial<ApiService> = {
  getPromise: async <T>(request: RequestEntity) => (await answer(request)) as ResponseEntity<T>,
  getResponse: <T>(request: RequestEntity) => from(api.getPromise!<T>(request)),
  getPromiseData: async <T>(request: RequestEntity) => {
    const { Status, Data, Message } = await answer(request);
    if (!Status) throw Message;
    return Data as T;
  },
};

let service: MemberService;
let shown: AddressEntity[];

beforeEach(() => {
  answer.mockReset();
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: api }] });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
  service = TestBed.inject(MemberService);
  service.getAddressSource().subscribe((list) => (shown = list));
});

const reply = (Data: unknown, Status = true) => answer.mockResolvedValueOnce({ Status, Data });
const ids = () => shown.map(({ Id, IsDefault }) => `${Id}${IsDefault ? ' default' : ''}`);

async function loadAddresses() {
  reply([{ Id: 1, IsDefault: true, City: '上海市' }, { Id: 2 }, { Id: 3 }]);
  await firstValueFrom(service.getAddressList({ PageIndex: 0 }));
}

describe('MemberService', () => {
  it('keeps the address list in step with what the server accepts', async () => {
    await loadAddresses();
    reply([{ Id: 3 }, { Id: 4 }]);
    await firstValueFrom(service.getAddressList({ PageIndex: 1 }));
    expect(ids()).toEqual(['1 default', '2', '3', '4']);

    reply({ Id: 5 });
    await service.addAddress({ City: '杭州市', IsDefault: true });
    expect(ids()).toEqual(['5 default', '1', '2', '3', '4']);

    reply({ Id: '1' });
    await service.modifyAddress({ Id: '1', Address: '世纪大道', IsDefault: true });
    expect(service.findAddress('1')).toMatchObject({ City: '上海市', Address: '世纪大道' });
    expect(ids()).toEqual(['5', '1 default', '2', '3', '4']);

    reply(null, false);
    await service.removeAddress([2, 3]);
    expect(ids()).toHaveLength(5);
    reply(null);
    await service.removeAddress([2, 3]);
    expect(answer.mock.lastCall![0].Data).toEqual({ Id: '2,3' });
    expect(ids()).toEqual(['5', '1 default', '4']);
  });

  it('forgets the former user, and drops replies that come too late for him', async () => {
    await loadAddresses();
    const late = Promise.withResolvers<ResponseEntity>();
    answer.mockReturnValue(late.promise);
    const address = service.addAddress({ City: '杭州市' });
    const member = service.getMember();
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
    expect(shown).toEqual([]);
    late.resolve({ Status: true, Data: { Id: '9' } });
    await expect(address).rejects.toBe('');
    await expect(member).rejects.toBe('');
    expect(shown).toEqual([]);
  });

  it('asks nothing for addresses when nobody is logged in', async () => {
    TestBed.inject(IdentityService).removeIdentity();
    expect(await firstValueFrom(service.getAddressList())).toMatchObject({ Data: [] });
    expect(answer).not.toHaveBeenCalled();
  });

  it('shares the frequent travellers, and asks again while there are none', async () => {
    reply([]);
    expect(await service.passengerList()).toEqual([]);
    reply([{ Id: '1', Number: '11010519491231002X' }]);
    const [list, same] = await Promise.all([service.passengerList(), service.passengerList(true)]);
    expect(list).toEqual([
      { Id: '1', Number: '11010519491231002X', HideNumber: '110105********002X' },
    ]);
    expect(list).toEqual(same);
    list.pop();
    expect(await service.passengerList()).toHaveLength(1);
    expect(answer).toHaveBeenCalledTimes(2);
  });

  it('tells of the documents that the server accepted', async () => {
    const changes: CredentialsChange[] = [];
    service.getCredentialsChangeSource().subscribe((change) => changes.push(change));
    answer.mockResolvedValueOnce({ Status: false, Message: '证件已存在' });
    await expect(service.addCredentials({ Id: '0', Name: '李雨桐' })).rejects.toBe('证件已存在');
    expect(answer.mock.lastCall![0].Data).toEqual({ Name: '李雨桐', IsQlv: true });
    reply('7');
    await service.noEmRemoveCredentials('7');
    expect(changes).toEqual([{ action: 'remove' }]);
  });
});
