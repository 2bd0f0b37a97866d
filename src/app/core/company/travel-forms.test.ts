import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { CredentialsType } from '~/core/records/enums';
import { TravelFormChoice, TravelFormChooser } from './travel-form-chooser';
import {
  clearTravelFormNumberFromQueryParamers,
  getTravelFormNumberFromQueryParamers,
  startedTravelFormId,
} from './travel-form-number';
import { getBkPassengerInfo } from './travel-form-travellers';
import { TravelForms } from './travel-forms';

const numbers = 'TmcApiHomeUrl-Travel-GetStaffTravelNumber';

describe('TravelForms', () => {
  let api: FakeApi;
  let forms: TravelForms;
  const choose = vi.fn(async ({ travelItems }: TravelFormChoice) => travelItems);

  beforeEach(() => {
    localStorage.clear();
    choose.mockClear();
    api = new FakeApi({
      'TmcApiHomeUrl-Tmc-GetTmc': { GetTravelUrl: 'https://a.example/?IsShowBeforeApproval=1' },
      'HrApiUrl-Staff-Get': { StaffNumber: 'XL1' },
      'TmcApiHomeUrl-Credentials-List': {
        Credentials: [
          { Type: CredentialsType.Passport, Number: 'E1' },
          { Type: CredentialsType.IdCard, Number: '310199198801012345', Surname: '李' },
        ],
      },
    });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: TravelFormChooser, useValue: { choose } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    forms = TestBed.inject(TravelForms);
  });

  it('offers the own forms, their travellers with documents, one of them for a hotel', async () => {
    const unknown = { AccountId: '2', Name: 'XL2-陈思远' }; // whose documents cannot be had
    api.replies[numbers] = [
      { TravelNumber: 'CC1', Passengers: [{ AccountId: '1', Name: 'XL1-李雨桐' }, unknown] },
    ];
    const { result } = await forms.selectAndAddTravelForm('hotel');
    expect(api.sent(numbers)).toMatchObject([
      { staffNumber: 'XL1', outNumberName: 'TravelNumber' },
    ]);
    expect(choose.mock.lastCall![0]).toMatchObject({
      maxSelectCount: 1,
      tip: '目前酒店预订最多只能添加1人',
    });
    expect(result![0]!.Passengers![0]).toMatchObject({
      Name: '李雨桐',
      jobNumber: 'XL1-',
      Number: '310199198801012345',
      HideNumber: '310199********2345',
      CredentialsSurname: '李',
    });
    await forms.selectAndAddTravelForm('flight');
    expect(choose.mock.lastCall![0].maxSelectCount).toBe(Infinity);
  });

  it('says why the forms cannot be had, and asks for them again', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockReset().mockResolvedValue(null);
    api.replies[numbers] = () => {
      throw '系统繁忙';
    };
    expect(await forms.selectAndAddTravelForm('train')).toEqual({
      tag: 'train',
      hasSearchTravelFormId: true,
    });
    expect(alert).toHaveBeenCalledExactlyOnceWith('系统繁忙');
    api.replies[numbers] = [{ TravelNumber: 'CC1' }];
    expect(await forms.selectAndAddTravelForm('train')).toMatchObject({ result: [{}] });
  });

  it('asks for a form until the user goes on without, and never an agent', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockReset().mockResolvedValueOnce(null);
    expect(await forms.checkIfShouldAddTravelNumberPassenger([])).toBeUndefined(); // by back
    alert.mockClear().mockResolvedValue(false);
    expect(
      await forms.checkIfShouldAddTravelNumberPassenger([{ passenger: { travelNumber: 'CC1' } }]),
    ).toBe(false);
    expect(alert).not.toHaveBeenCalled();
    await forms.checkIfShouldAddTravelNumberPassenger([]);
    await forms.checkIfShouldAddTravelNumberPassenger([]);
    expect(alert).toHaveBeenCalledTimes(1);
    forms.isShowTravelWin = true;
    alert.mockResolvedValue(true);
    expect(await forms.checkIfShouldAddTravelNumberPassenger([])).toBe(true);
    TestBed.inject(IdentityService).setIdentity({
      Id: '1',
      Ticket: 't',
      Numbers: { AgentId: '7' },
    });
    expect(await forms.checkIfShouldAddTravelNumberPassenger([])).toBe(false);
  });

  it('hands on when the journey of a form ends', async () => {
    api.replies[numbers] = [
      { TravelFormId: 1, Trips: ['上海 ～ 北京 2030-06-11 ～ 2030-06-13', '事由:2031-01-01'] },
    ];
    await forms.getStaffTravelNumber({ travelType: null });
    expect(forms.afterJourney({ travelFormId: '1' })).toMatchObject({ endDate: '2030-06-13' });
  });

  it('answers for each staff number once, and says why one failed', async () => {
    api.replies[numbers] = ({ staffNumber, name }: { staffNumber: string; name: string }) => {
      if (staffNumber === '2') throw '系统繁忙';
      return [{ TravelNumber: name }];
    };
    const wanted = [
      { staffNumber: '1', name: 'first' },
      { staffNumber: '1', name: 'second' },
      { staffNumber: '2', name: '' },
    ];
    expect(await forms.getStaffsTravelNumbers(wanted, 'Flight')).toEqual({
      1: { Data: [{ TravelNumber: 'first' }] },
      2: { Data: null, Message: '系统繁忙' },
    });
  });
});

it('tells the id of the travel form that the app was started with from its number', () => {
  const started = CoreHelper.getQueryParamers();
  started['travelnumber'] = 'CC1';
  expect([getTravelFormNumberFromQueryParamers(), startedTravelFormId()]).toEqual(['CC1', '']);
  started['travelFormId'] = '8';
  expect(startedTravelFormId()).toBe('8');
  clearTravelFormNumberFromQueryParamers();
  expect(startedTravelFormId()).toBe('');
});

it.each([
  [{ Type: CredentialsType.IdCard, Number: '310199198801012345' }, 'F'],
  [{ Type: CredentialsType.Passport, Number: 'E1', Gender: 'F' as const }, 'F'],
  [{ Type: CredentialsType.Passport, Number: 'E1' }, undefined],
])('the gender of %j is %s', (document, gender) => {
  const form = { TravelFormId: '5', TravelNumber: 'CC1' };
  const Name = 'XL0217-李桐';
  const made = getBkPassengerInfo(form, { id: '3', AccountId: '1', Name, ...document });
  expect(made).toMatchObject({
    id: '3',
    passenger: { travelFormId: '5', travelNumber: 'CC1', Account: { Id: '1' } },
    credential: { Name: '李桐', Surname: '李', Givenname: '桐' },
  });
  expect(made!.credential.Gender).toBe(gender);
});

it.each([
  [{ Name: '李桐' }, ['李', '桐']],
  [{ Name: 'XL0217-LI/YUTONG' }, ['LI', 'YUTONG']],
  [{ Name: 'LI YUTONG' }, ['LI', 'YUTONG']],
  [{ Name: '李桐', CredentialsSurname: 'LI', CredentialsGivenname: 'TONG' }, ['LI', 'TONG']],
])('%j travels as %j', (traveller, names) => {
  const { Surname, Givenname } = getBkPassengerInfo({}, traveller)!.credential;
  expect([Surname, Givenname]).toEqual(names);
});
