import { describe, expect, it } from 'vitest';
import type { CheckInPersonInfo } from '~/booking/form/card-guarantee';
import {
  customerNames,
  guestFault,
  guestsInRoom,
  guestsOf,
  isLatin,
  mainGuestOf,
} from './guest-names';

const guest = (lastName = '', firstName = '', isMain = false): CheckInPersonInfo => ({
  ...{ lastName, firstName, isMain },
});
const main = guest('LI', 'YUTONG', true);

describe('the guests of a room abroad', () => {
  it.each<[string, CheckInPersonInfo[], boolean, string]>([
    ['the traveller alone', [main], false, ''],
    ['an empty row', [main, guest()], false, ''],
    ['another guest', [main, guest('CHEN', 'LIQUN')], false, 'LI,YUTONG/CHEN,LIQUN'],
    ['half a name', [main, guest('CHEN')], true, 'LI,YUTONG/CHEN,'],
    ['a Chinese name', [main, guest('张', '三')], true, 'LI,YUTONG/张,三'],
    ['a name in both', [main, guest('张', 'San')], false, 'LI,YUTONG/张,San'],
    ['a traveller without a name', [guest('', '', true), guest('A', 'B')], true, 'A,B'],
  ])('%s', (_, guests, isWrong, names) => {
    expect(!!guestFault(guests)).toBe(isWrong);
    expect(customerNames(guests, { Name: 'LI/YUTONG' })).toBe(names);
  });

  it.each([
    [{ Surname: 'LI', Givenname: 'YUTONG' }, true],
    [{ Name: 'LI/YUTONG' }, true],
    [{ Name: '李雨桐' }, false],
    [{}, false],
  ])('takes the traveller from his document %o', (document, isFixed) => {
    expect(isLatin(mainGuestOf(document))).toBe(isFixed);
  });

  it('names the traveller anew once he travels on another document', () => {
    const namesOn = (Name: string) =>
      customerNames(
        guestsOf({ checkInPersonInfos: [main, guest('A', 'B')], vmCredential: { Name } }),
      );
    expect([namesOn('LEE/YUTONG'), namesOn('李雨桐')]).toEqual(['LEE,YUTONG/A,B', 'LI,YUTONG/A,B']);
    expect(customerNames([main], { Name: '李雨桐' })).toBe('LI,YUTONG'); // the document does not say so
  });

  it('have no places but those of whom the room was found for', () => {
    const friend = { ...guest('A', 'B'), place: 0 };
    const child = { ...guest('C', 'D'), place: 0, isChild: true };
    const inRoomFor = (adultCount: number, ...ages: number[]) =>
      guestsInRoom([main, friend, child], { adultCount, children: ages.map((age) => ({ age })) });
    expect(inRoomFor(1)).toEqual([main]);
    expect(inRoomFor(1, 5)).toEqual([main, child]);
    expect(inRoomFor(3)).toEqual([main, friend, { place: 1 }]);
    const away = { place: 0, isAway: true };
    expect(guestsInRoom([main, away], { adultCount: 2, children: [] })).toEqual([main, away]);
  });
});
