import { getBkPassengerInfo } from '~/core/company/travel-form-travellers';
import { uuid } from '~/core/helper/uuid';
import { isSameDocument } from '~/core/member/credential-checks';
import { newBookInfo, type TravellerBookInfo } from '~/core/records/book-info';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';

type Traveller = Pick<TravellerBookInfo<unknown, unknown>, 'passenger' | 'credential'>;

const isAmong = (all: readonly Traveller[], { credential }: Traveller): boolean =>
  all.some((one) => isSameDocument(one.credential, credential));

/** The booking's travellers with those chosen on the forms; who was there already travels on one, too. */
export const withTravellersOf = <Chosen, Exchange>(
  forms: readonly TravelUrlInfo[],
  booked: readonly TravellerBookInfo<Chosen, Exchange>[],
): TravellerBookInfo<Chosen, Exchange>[] =>
  forms.reduce<TravellerBookInfo<Chosen, Exchange>[]>(withForm, [...booked]);

function withForm<Chosen, Exchange>(
  booked: readonly TravellerBookInfo<Chosen, Exchange>[],
  form: TravelUrlInfo,
): TravellerBookInfo<Chosen, Exchange>[] {
  const { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName } = form;
  const fromForm = {
    travelFormId: form.TravelFormId,
    travelNumber: form.TravelNumber,
    ...{ CostCenterCode, CostCenterName, OrganizationCode, OrganizationName },
  };
  const onForm = <T extends Traveller>(one: T): T => ({
    ...one,
    passenger: { ...one.passenger, ...fromForm },
  });
  const chosen = (form.Passengers ?? [])
    .filter(({ isSelected }) => isSelected)
    .map((one) => getBkPassengerInfo(form, one)!);
  const added = chosen.filter((one) => !isAmong(booked, one));
  return [
    ...booked.map((one) =>
      !one.passenger.travelFormId && isAmong(chosen, one) ? onForm(one) : one,
    ),
    ...added.map((one) => newBookInfo<Chosen, Exchange>(onForm({ ...one, id: uuid() }))),
  ];
}

/** Some records have their city's name only beside that of the airport. */
const namesOf = ({ Name, CityName, Nickname }: TrafficlineEntity): string[] =>
  [Name, CityName, Nickname].flatMap((name) => name || []);

/** A place as the product knows it: forms write names short or long, and records without codes. */
export const placeOfForm = (
  name = '',
  given: { Code?: string } | undefined,
  places: readonly TrafficlineEntity[],
): TrafficlineEntity | undefined =>
  (name &&
    (places.find(({ Name }) => Name === name) ??
      places.find((place) =>
        namesOf(place).some((one) => one.includes(name) || name.includes(one)),
      ))) ||
  (given?.Code ? (given as TrafficlineEntity) : undefined);

/** Places and date of the forms' first trip; nothing unless departure and date are known. */
export function tripOfForms(
  [form]: readonly TravelUrlInfo[],
  places: readonly TrafficlineEntity[],
): { fromCity: TrafficlineEntity; toCity?: TrafficlineEntity; Date: string } | undefined {
  const trip = form?.trips?.[0];
  const fromCity = trip && placeOfForm(trip.fromCityName, trip.from, places);
  if (!fromCity || !trip.startDate) return undefined;
  const toCity = placeOfForm(trip.toCityName, trip.to, places);
  return { fromCity, toCity, Date: trip.startDate };
}
