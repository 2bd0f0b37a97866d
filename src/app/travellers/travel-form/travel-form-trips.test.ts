import { CoreHelper } from '~/core/helper/core-helper';
import { CredentialsType } from '~/core/records/enums';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import {
  getHideNumber,
  initTravelTrips,
  withFirstChoice,
  withTravellerToggled,
} from './travel-form-trips';

it('reads trips and names of a travel form', () => {
  const [form] = initTravelTrips([
    {
      Trips: ['上海 ～ 北京 2030-06-11 ～ 2030-06-13', '上海 ～ 苏州 高铁 往返', '上海 ～ 苏州'],
      Passengers: [
        { Type: CredentialsType.IdCard, Number: 'ABC1234567XYZ', Surname: '李', Givenname: '雨桐' },
        {
          Type: CredentialsType.Passport,
          CredentialsSurname: 'LI',
          CredentialsGivenname: 'YUTONG',
        },
      ],
    },
  ]);
  expect(form?.trips).toEqual([
    { fromCityName: '上海', toCityName: '北京', startDate: '2030-06-11', endDate: '2030-06-13' },
    { fromCityName: '上海', toCityName: '苏州', startDate: CoreHelper.getAddDaysDate(0) },
  ]);
  expect(form?.Passengers).toMatchObject([
    { Name: '李雨桐', HideNumber: 'ABC**********XYZ' },
    { Name: 'LI/YUTONG' },
  ]);
  expect(getHideNumber('310***49')).toBe('310***49');
});

it('chooses travellers of one form, no more than may be', () => {
  const form = (id: string): TravelUrlInfo => ({
    TravelFormId: id,
    Passengers: ['1', '2', '3'].map((Number) => ({ Number })),
  });
  const chosen = (forms: TravelUrlInfo[]) =>
    forms.map(({ isSelected, Passengers }) => [
      isSelected,
      ...Passengers!.filter((one) => one.isSelected).map(({ Number }) => Number),
    ]);
  let forms = withFirstChoice([form('a'), form('b')], 2);
  const tap = (of: number, place: number) => {
    forms = withTravellerToggled(forms, forms[of]!, forms[of]!.Passengers![place]!, 2);
    return chosen(forms);
  };
  expect(chosen(forms)).toEqual([[true, '1', '2'], [false]]);
  const isMeant = (...ids: string[]) =>
    ['a', 'b'].map((id) => ({ ...form(id), isSelected: ids.includes(id) }));
  expect(chosen(withFirstChoice(isMeant('b'), 1))).toEqual([[false], [true, '1']]);
  expect(chosen(withFirstChoice(isMeant(), 1))).toEqual([[false], [false]]);
  expect(tap(0, 2)).toEqual([[true, '1', '2'], [false]]);
  expect(tap(0, 0)).toEqual([[true, '2'], [false]]);
  expect(tap(1, 2)).toEqual([[false], [true, '3']]);
});
