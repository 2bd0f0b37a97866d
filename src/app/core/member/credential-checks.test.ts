/*
 * Checks the rules for identity documents on three sample records, each case changing only the
 * fields it is about. The table covers which fault is found first; the tests after it cover the
 * tidying of names and dates, the far end date, and the birthday read from a number.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { birthdayOf, fillEndlessDate, findFault, isIdNubmerValidate } from './credential-checks';

const idCard: CredentialsEntity = {
  Type: CredentialsType.IdCard,
  Surname: '李',
  Givenname: '雨桐',
  Gender: 'F',
  Number: '11010519491231002X',
  Birthday: '1949-12-31',
  ExpirationDate: '2030-01-01',
  Country: 'CN',
  IssueCountry: 'CN',
};
const passport: CredentialsEntity = {
  ...idCard,
  Type: CredentialsType.Passport,
  Surname: 'LI',
  Givenname: 'YUTONG',
  Number: 'E12345678',
};
/**
 * Keeps the Latin name of the passport, so a case that changes only the surname ends up with a
 * mixed name.
 */
const military = { ...passport, Type: CredentialsType.MilitaryCard };

// Puts the real `isIos` back; otherwise the end date expected further down would be written with
// "/".
afterEach(() => vi.restoreAllMocks());

describe('the checks of an identity document', () => {
  // The order of the checks decides these results. A military card without a surname passes at
  // once, and one with a wholly Chinese name passes before its number is looked at; 李 with YUTONG
  // is mixed, so its empty number is reported. Each case hands over a copy, because `findFault`
  // writes to the record it gets.
  it.each<[string, CredentialsEntity, ReturnType<typeof findFault>]>([
    ['identity card', idCard, undefined],
    ['identity card, type as text', { ...idCard, Type: '1' as never }, undefined],
    ['identity card, rare characters', { ...idCard, Givenname: '䶮·𠮷' }, undefined],
    ['identity card in Latin', { ...idCard, Surname: 'LI' }, { message: '证件姓名，请输入中文' }],
    [
      'identity card, wrong check character',
      { ...idCard, Number: '110105194912310021' },
      { message: '请输入正确的18位身份证号' },
    ],
    ['passport', passport, undefined],
    [
      'passport in Chinese',
      { ...passport, Surname: '李', Givenname: '雨桐' },
      { message: '证件姓名，请输入英文或者拼音' },
    ],
    ['no surname', { ...passport, Surname: '' }, { missing: 'Surname' }],
    ['no given name', { ...passport, Givenname: undefined }, { missing: 'Givenname' }],
    ['no gender comes before no number', { Surname: 'LI', Givenname: 'Y' }, { missing: 'Gender' }],
    ['unreadable date', { ...passport, ExpirationDate: '长期' }, { missing: 'ExpirationDate' }],
    ['no issuing country', { ...passport, IssueCountry: '' }, { missing: 'IssueCountry' }],
    ['military card without a name', { Type: CredentialsType.MilitaryCard }, undefined],
    ['military card in Chinese', { ...military, Surname: '李', Number: '' }, { missing: 'Number' }],
    [
      'military card in Chinese, whole name',
      { ...military, Surname: '李', Givenname: '雨桐', Number: '' },
      undefined,
    ],
  ])('%s', (_, credential, fault) => expect(findFault({ ...credential })).toEqual(fault));

  it('tidies names and dates, with the signs that an iPhone reads', () => {
    vi.spyOn(CoreHelper, 'isIos', 'get').mockReturnValue(true);
    // A surname loses all its spaces, while a given name is only trimmed and keeps the one inside.
    const credential = {
      ...passport,
      Surname: ' L I ',
      Givenname: ' YU TONG ',
      Birthday: '1949-12-31T00:00:00',
    };
    expect(findFault(credential)).toBeUndefined();
    expect(credential).toMatchObject({
      Surname: 'LI',
      Givenname: 'YU TONG',
      Birthday: '1949/12/31',
      ExpirationDate: '2030/01/01',
    });
  });

  it('gives a document without end a date far away', () => {
    const credential: CredentialsEntity = { isLongPeriodOfTime: true, Birthday: '2000-01-01' };
    fillEndlessDate(credential);
    // 36,500 days are 25 short of the hundred years from 2000 to 2100, which have 25 leap days:
    // hence 7 December and not 1 January.
    expect(credential.ExpirationDate).toBe('2099-12-07');
  });

  // A small x fails the check, yet `birthdayOf` turns it into a capital first and finds the date.
  // Month 13 does not fit the pattern. The number of 15 characters does fit it, but gives no
  // birthday because of its length.
  it.each([
    ['11010519491231002X', true, '1949-12-31'],
    ['11010519491231002x', false, '1949-12-31'],
    ['110105194913310021', false, ''],
    ['110105491231002', false, ''],
    ['', false, ''],
  ])('number %j', (number, isValid, birthday) => {
    expect(isIdNubmerValidate(number)).toBe(isValid);
    expect(birthdayOf(number, idCard)).toBe(birthday);
    expect(birthdayOf(number, passport)).toBe('');
  });
});
