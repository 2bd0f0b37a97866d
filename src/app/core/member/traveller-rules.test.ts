import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CredentialsType } from '~/core/records/enums';
import type { FrequentPassengerEntity } from './member-records';
import {
  fullName,
  maskedNumber,
  named,
  newTraveller,
  readCountry,
  splitName,
  toSend,
  travellerFault,
  withCountryNames,
  withNumberData,
  withType,
  withTypedName,
} from './traveller-rules';
import { asMeant } from './typed-document';

const rules = {
  texts: { name: 'name', number: 'number', mobile: 'mobile', birthday: 'birthday' },
  needsGivenname: true,
  checksPatterns: true,
};
const complete: FrequentPassengerEntity = {
  ...newTraveller(),
  SurnameGivenname: '陈立群',
  Surname: '陈',
  Givenname: '立群',
  Number: '33010619900312773X',
  Mobile: '13655829052',
  Birthday: '1990/03/12',
  Gender: 'M',
};

describe('frequent travellers', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 4, 1, 12) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['陈立群', '陈', '立群', '陈立群'],
    ['HAYES DANIEL', 'HAYES', 'DANIEL', 'HAYES/DANIEL'],
    ['VAN DYK/MARY ANN', 'VAN DYK', 'MARY ANN', 'VAN DYK/MARY ANN'],
    ['HAYES', 'HAYES', '', 'HAYES'],
    [' 王 秀英', '王', '秀英', '王秀英'],
    ['WANG, XIUYING', 'WANG', 'XIUYING', 'WANG/XIUYING'],
    ['ＨＡＹＥＳ　ＤＡＮＩＥＬ', 'HAYES', 'DANIEL', 'HAYES/DANIEL'],
    ['𠮷明', '𠮷', '明', '𠮷明'],
    ['', '', '', ''],
  ])('are named on tickets: %s', (typed, Surname, Givenname, full) => {
    expect(splitName(typed)).toEqual({ Surname, Givenname });
    expect(fullName({ Surname, Givenname })).toBe(full);
  });

  it.each<[string, FrequentPassengerEntity, string, Partial<typeof rules>?]>([
    ['complete', {}, ''],
    ['nameless', { SurnameGivenname: ' ', Surname: ' ' }, 'name'],
    ['without a given name', { SurnameGivenname: '陈', Givenname: '' }, 'name'],
    ['a guest without a given name', { Givenname: '' }, '', { needsGivenname: false }],
    [
      'foreign with a name in one piece',
      { SurnameGivenname: 'HAYES', Surname: 'HAYES', Givenname: '' },
      '英文姓名请用“/”或空格分隔姓和名',
      { needsGivenname: false },
    ],
    ['with a small x', { Number: '33010619900312773x' }, '身份证格式有误'],
    ['with an old number', { Number: '330106900312773' }, ''],
    ['on a passport', { CredentialsType: CredentialsType.Passport, Number: 'E1' }, ''],
    ['with a short mobile', { Mobile: '1365582905' }, '手机号格式不正确'],
    ['with a short mobile, unchecked', { Mobile: '1365582905' }, '', { checksPatterns: false }],
    ['without a mobile', { Mobile: '' }, 'mobile'],
    ['born tomorrow', { Birthday: '2030-05-02' }, 'birthday'],
    ['born on the server’s no date', { Birthday: '0001-01-01' }, 'birthday'],
    ['whose gender nobody chose', { Gender: newTraveller().Gender }, '请选择性别'],
  ])('%s', (_, change, fault, other) => {
    expect(travellerFault({ ...complete, ...change }, { ...rules, ...other })).toBe(fault);
  });

  it('take birthday and gender from an identity card alone, whatever they had', () => {
    const woman = { ...complete, Number: '330106 19900312 774x', Birthday: '2030/05/01' };
    expect(withNumberData(woman)).toMatchObject({ Birthday: '1990-03-12', Gender: 'F' });
    const foreign = { ...woman, ...withType(CredentialsType.Passport) };
    expect(withNumberData(foreign)).toEqual(foreign);
    const old = { ...woman, Number: '330106900312774' };
    expect(withNumberData(old)).toEqual({ ...old, Gender: 'F' });
  });

  it('are sent as they are meant, whatever keyboards add', () => {
    const typed = {
      SurnameGivenname: " O'BRIEN/ANNE-MARIE ",
      Number: ' 3301 ７７3x',
      Mobile: '+86 139-１',
    };
    expect(asMeant({ ...typed, ...splitName(typed.SurnameGivenname) })).toEqual({
      SurnameGivenname: "O'BRIEN/ANNE-MARIE",
      Surname: 'OBRIEN',
      Givenname: 'ANNEMARIE',
      Number: '3301773X',
      Mobile: '1391',
    });
  });

  it.each([
    [{ Name: '李雨桐', Surname: '', Givenname: '' }, '李雨桐', '李', '雨桐'],
    [{ Name: 'LI/YU TONG' }, 'LI/YU TONG', 'LI', 'YUTONG'],
    [{ Name: '', Surname: 'LI', Givenname: 'YUTONG' }, 'LI/YUTONG', 'LI', 'YUTONG'],
    [{ Type: 1, Name: '欧阳修', Surname: '欧阳', Givenname: '修' }, '欧阳修', '欧阳', '修'],
    [{ Type: 1, Name: '李雨桐', Surname: 'LI', Givenname: 'YUTONG' }, '李雨桐', '李', '雨桐'],
    [{ Type: 2, Name: '李雨桐', Surname: 'LI', Givenname: 'YUTONG' }, '李雨桐', 'LI', 'YUTONG'],
  ])('are named in one piece and in two: %j', (kept, Name, Surname, Givenname) =>
    expect(named(kept)).toEqual({ ...kept, Name, Surname, Givenname }),
  );

  it('keep surname and given name of the server until the name is typed anew', () => {
    const kept = { Name: '欧阳明', Surname: '欧阳', Givenname: '明' };
    expect(withTypedName(kept)).toEqual({ ...kept, SurnameGivenname: '欧阳明' });
    expect(withTypedName({ Name: '陈立群' })).toMatchObject({ Surname: '陈', Givenname: '立群' });
  });

  it('go out with their countries’ names and codes', () => {
    const traveller = { ...complete, IssueCountry: '中国香港', IssueCountryCode: undefined };
    expect(toSend(traveller)).toMatchObject({ Country: '中国-CN', IssueCountry: '中国香港' });
    expect(toSend({ ...complete, Country: undefined })).toMatchObject({ Country: 'CN' });
  });

  it('come back with countries that go out again as before', () => {
    const kept = { ...complete, Country: '德国-DE', CountryCode: 'DE', IssueCountry: '德国-DE-DE' };
    const read = withCountryNames({ ...kept, IssueCountryCode: undefined });
    expect(read).toMatchObject({ Country: '德国', IssueCountry: '德国', IssueCountryCode: 'DE' });
    expect(toSend(read)).toMatchObject({ Country: '德国-DE', IssueCountry: '德国-DE' });
    expect(withCountryNames(complete)).toEqual(complete);
  });

  it.each([
    ['330106199003127730', 2, '33010********30'],
    ['330106199003127730', 3, '33010********730'],
    ['ABCDEF', 2, 'ABCDE********EF'],
    [undefined, 2, '********'],
  ])('hide the middle of their number: %s', (number, last, shown) => {
    expect(maskedNumber(number, last)).toBe(shown);
  });
});

it.each([
  ['CN', '中国'],
  ['中国', '中国'],
  ['中国-CN', '中国'],
  ['中国-CN-CN', '中国'],
  ['XX', undefined],
])('reads the country %s', (text, Name) =>
  expect(readCountry(text, [{ Code: 'CN', Name: '中国' }])).toEqual({
    Code: Name ? 'CN' : text,
    Name,
  }),
);
