import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { PublicService } from './public.service';

const lookup = 'TmcApiHomeUrl-Home-Tourist';
const method = 'TmcApiOrderUrl-Order-List';

describe('PublicService', () => {
  const started = CoreHelper.getQueryParamers();
  let api: FakeApi;
  let service: PublicService;

  beforeEach(() => {
    api = new FakeApi({ [lookup]: { TouristTmcId: '7', TouristMmsId: '8' }, [method]: [] });
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(PublicService);
  });

  afterEach(() => {
    for (const name of ['touristtmcid', 'TmcId']) delete started[name];
  });

  function request(Data?: unknown): RequestEntity {
    return Object.assign(new RequestEntity(), { Method: method, Data, tmcid: '1', TMCId: '2' });
  }

  it('names company and shop on every request, after one look-up', async () => {
    const asked = [request({ PageIndex: 0 }), request('text'), request({})] as const;
    await Promise.all([
      service.getPromiseData(asked[0]),
      service.getPromise(asked[1]),
      firstValueFrom(service.getResponse(asked[2])),
    ]);
    for (const one of asked) {
      expect(one).toMatchObject({ TmcId: '7', MmsId: '8' });
      expect([one['tmcid'], one['TMCId']]).toEqual([undefined, undefined]);
    }
    expect(asked.map(({ Data }) => Data)).toEqual([{ PageIndex: 0, TmcId: '7' }, 'text', {}]);
    expect(api.sent(lookup)).toHaveLength(1);
  });

  it('prefers the start-up parameter, however it is spelt', async () => {
    started['touristtmcid'] = '5';
    expect(await service.getLaunchUrl()).toEqual({ TouristTmcId: '5', TouristMmsId: '8' });
  });

  it('sends empty ids when the look-up fails, and asks again later or for the next user', async () => {
    api.replies[lookup] = () => Promise.reject('系统繁忙');
    const failed = request();
    await service.addTouristTmcMmsIds(failed);
    expect(failed).toMatchObject({ TmcId: '', MmsId: '' });
    api.replies[lookup] = { TouristTmcId: '0' };
    expect(await service.checkTouristTmcIdMmsId('touristTmcId')).toBe(false);
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
    api.replies[lookup] = { TouristTmcId: '9' };
    expect(await service.checkTouristTmcIdMmsId('touristTmcId')).toBe(true);
    expect(started['TmcId']).toBe('9');
  });
});
