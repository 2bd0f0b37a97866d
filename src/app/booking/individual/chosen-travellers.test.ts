import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { FrequentTravellers } from '~/core/member/frequent-travellers';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { ChosenTravellers, perhapsTwice } from './chosen-travellers';

const list = 'ApiMemberUrl-Passenger-List';
const add = 'ApiMemberUrl-Passenger-Add';
const modify = 'ApiMemberUrl-Passenger-Modify';
const remove = 'ApiMemberUrl-Passenger-Remove';

describe('the travellers whom an individual user keeps and chooses', () => {
  let api: FakeApi;
  let kept: FrequentTravellers;
  let flight: ChosenTravellers;
  let hotel: ChosenTravellers;
  let shown: readonly FrequentPassengerEntity[];

  beforeEach(async () => {
    api = new FakeApi({
      [list]: [{ Id: '1', Name: '陈立群' }, { Id: '2' }],
      [modify]: { Id: '1' },
      [remove]: true,
    });
    TestBed.configureTestingModule({ providers: api.providers });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
    kept = TestBed.inject(FrequentTravellers);
    kept.travellers.subscribe((travellers) => (shown = travellers));
    [flight, hotel] = TestBed.runInInjectionContext(() => [
      ChosenTravellers.of('flight'),
      ChosenTravellers.of('hotel'),
    ]);
    flight.set(await kept.load());
  });

  const ids = (travellers: readonly FrequentPassengerEntity[]) => travellers.map(({ Id }) => Id);

  it('are chosen for each product apart, once each', () => {
    flight.add({ Id: '2', Mobile: '13800000000' });
    expect(ids(flight.all)).toEqual(['1', '2']);
    expect(flight.all[1]).toMatchObject({ Mobile: '13800000000' });
    expect(hotel.all).toEqual([]);
  });

  it('follow a change and a deletion in every choice, also when the list cannot be loaded', async () => {
    api.replies[list] = () => Promise.reject('网络错误');
    await kept.save({ Id: '1', Surname: '陈', Givenname: '立' });
    expect(flight.all[0]).toMatchObject({ Name: '陈立' });
    await kept.remove('1');
    expect([ids(flight.all), ids(shown)]).toEqual([['2'], ['2']]);
  });

  it('stay when the server still has them after a deletion', async () => {
    await expect(kept.remove('1')).rejects.toBeTruthy();
    expect(ids(flight.all)).toEqual(['1', '2']);
  });

  it('show a new one at once, whatever an older list says', async () => {
    const late = Promise.withResolvers<unknown>();
    api.replies[list] = () => late.promise;
    const older = kept.load(true);
    api.replies[add] = { Id: '3' };
    api.replies[list] = [{ Id: '3' }, { Id: '1' }, { Id: '2' }];
    expect(await kept.save({ Surname: '周', Givenname: '启明' })).toMatchObject({ Id: '3' });
    expect(ids(shown)).toEqual(['3', '1', '2']);
    late.resolve([{ Id: '1' }]);
    expect(ids(await older)).toEqual(['3', '1', '2']);
  });

  it('are told apart also where the server gives them no ids, and listed once', async () => {
    const [chen, zhou] = [
      { Id: '0', Name: '陈立群', Number: 'N1' },
      { Id: '0', Name: '周启明', Number: 'N2' },
    ];
    api.replies[list] = [chen, zhou, chen, { Id: 7 }, { Id: '7' }];
    const found = await kept.load(true);
    expect(found).toHaveLength(3);
    expect(new Set(ids(found)).size).toBe(3);
    api.replies[add] = '0';
    const { Id } = await kept.save({ Surname: '陈', Givenname: '立群', Number: 'N1' });
    expect(Id).toBe(found[0]!.Id);
    // To the server these ids are nobody's, or somebody else's.
    await expect(kept.save(found[0]!)).rejects.toMatch('暂不支持');
    await expect(kept.remove(Id!)).rejects.toMatch('暂不支持');
    expect([...api.sent(modify), ...api.sent(remove)]).toEqual([]);
  });

  it('are kept once the server has answered with the id alone', async () => {
    api.replies[add] = '3';
    expect(await kept.save({ Surname: '周', Givenname: '启明' })).toMatchObject({ Id: '3' });
  });

  it('are forgotten with their user, also those whom he was about to add', async () => {
    const late = Promise.withResolvers<unknown>();
    api.replies[add] = () => late.promise;
    const saving = kept.save({ Surname: '周', Givenname: '启明' });
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
    late.resolve({ Id: '3' });
    await expect(saving).rejects.toBe('');
    expect([flight.all, shown]).toEqual([[], []]);
  });
});

it.each([
  ['林晓彤', '1995/03/02 00:00:00', true],
  ['LIN/XIAOTONG', '1995-03-02', true],
  ['林晓晨', '1995-03-02', false], // her twin
  ['林晓彤', '1971-10-20', false],
  ['林晓彤', '', false],
])('%s, born on %s, may be 林晓彤: %s', (Name, Birthday, isPerhaps) => {
  const unknown = '0001-01-01T00:00:00'; // the server knows none
  const she = { Id: '1', Type: 1, Name: '林晓彤', Number: '310199199503020024', Birthday: unknown };
  const others = [
    { Id: '2', Type: 1, Name: '吴浩然', Birthday: unknown },
    { Id: '4', Type: 2, Name: 'ZHOU/LEI', Birthday: unknown },
  ];
  const travellers = [she, ...others, { Id: '3', Type: 2, Name, Birthday }];
  expect(perhapsTwice(travellers).map(({ Id }) => Id)).toEqual(isPerhaps ? ['1', '3'] : []);
});

it('takes twins on their passports for two', () => {
  const twin = (Id: string, Name: string) => ({ Id, Type: 2, Name, Birthday: '1995-03-02' });
  expect(perhapsTwice([twin('1', 'LIN/XIAOTONG'), twin('2', 'LIN/XIAOCHEN')])).toEqual([]);
});
