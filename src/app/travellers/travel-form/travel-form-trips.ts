import { dayOf } from '~/core/helper/dates';
import { CoreHelper } from '~/core/helper/core-helper';
import { markedForm } from '~/core/company/travel-form-travellers';
import { CredentialsType } from '~/core/records/enums';
import type {
  TravelFormPassenger,
  TravelFormTrip,
  TravelUrlInfo,
} from '~/core/records/travel-form';

/** 上海 ～ 北京 2030-06-11 ～ 2030-06-13; a trip without a second mark starts today. */
function readTrip(text: string): TravelFormTrip | undefined {
  const words = text.split(' ');
  const route = words.indexOf('～');
  const dates = words.lastIndexOf('～');
  if (words.length < 5 || route < 0) return undefined;
  const fromCityName = words[route - 1];
  const startDate = dates === route ? CoreHelper.getAddDaysDate(0) : words[dates - 1];
  if (!fromCityName || !startDate) return undefined;
  const toCityName = words[route + 1];
  const endDate = dates !== route && dayOf(words[dates + 1]);
  return {
    fromCityName,
    startDate,
    ...(endDate && { endDate }),
    ...(toCityName && { toCityName }),
  };
}

export const getHideNumber = (number = ''): string =>
  !number || number.includes('*')
    ? number
    : `${number.slice(0, 3)}${'*'.repeat(10)}${number.slice(-3)}`;

/** A traveller whom the form names by the parts of his name. */
export function withName(traveller: TravelFormPassenger): TravelFormPassenger {
  const surname = traveller.Surname || traveller.CredentialsSurname;
  const givenname = traveller.Givenname || traveller.CredentialsGivenname;
  if (traveller.Name || !surname || !givenname) return traveller;
  return Number(traveller.Type) === CredentialsType.IdCard
    ? { ...traveller, Name: surname + givenname, HideNumber: getHideNumber(traveller.Number) }
    : { ...traveller, Name: `${surname}/${givenname}` };
}

/** The forms with their trips read and their travellers named. */
export const initTravelTrips = (forms: readonly TravelUrlInfo[]): TravelUrlInfo[] =>
  forms.map((form) => ({
    ...form,
    ...(form.Trips && { trips: form.Trips.map(readTrip).filter((trip) => !!trip) }),
    Passengers: form.Passengers?.map(withName),
  }));

/** One form is chosen at first, for as many as may be, unless the opener has said that none is meant. */
export function withFirstChoice(forms: readonly TravelUrlInfo[], most: number): TravelUrlInfo[] {
  const chosen =
    forms.find(({ isSelected }) => isSelected) ?? forms.find(({ isSelected = true }) => isSelected);
  const meant = chosen?.Passengers?.filter(({ isSelected = true }) => isSelected).slice(0, most);
  return forms.map((form) => markedForm(form, form === chosen, (one) => !!meant?.includes(one)));
}

/**
 * The traveller ticked, or not any more. Travellers of one form alone are chosen; one too many is not
 * ticked.
 */
export const withTravellerToggled = (
  forms: readonly TravelUrlInfo[],
  tapped: TravelUrlInfo,
  traveller: TravelFormPassenger,
  most: number,
): TravelUrlInfo[] =>
  forms.map((form) => {
    if (form !== tapped) return markedForm(form, false, () => false);
    const count = form.Passengers?.filter(({ isSelected }) => isSelected).length ?? 0;
    return markedForm(form, true, (one) =>
      one === traveller ? !one.isSelected && count < most : !!one.isSelected,
    );
  });
