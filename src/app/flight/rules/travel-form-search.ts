import { getBkPassengerInfo } from '~/core/company/travel-form-travellers';
import { uuid } from '~/core/helper/uuid';
import { isSameDocument } from '~/core/member/credential-checks';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

/** The booking's travellers with those chosen on the form; who was there already travels on it, too. */
export function withTravellersOf(
  [form]: readonly TravelUrlInfo[],
  booked: readonly PassengerBookInfo[],
): PassengerBookInfo[] {
  if (!form) return [...booked];
  const { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName } = form;
  const fromForm = {
    travelFormId: form.TravelFormId,
    travelNumber: form.TravelNumber,
    ...{ CostCenterCode, CostCenterName, OrganizationCode, OrganizationName },
  };
  const chosen = (form.Passengers ?? [])
    .filter(({ isSelected }) => isSelected)
    .map((one) => getBkPassengerInfo(form, one)!);
  const isAmong = (all: readonly Traveller[], { credential }: Traveller) =>
    all.some((one) => isSameDocument(one.credential, credential));
  const onForm = <T extends Traveller>(one: T): T => ({
    ...one,
    passenger: { ...one.passenger, ...fromForm },
  });
  return [
    ...booked.map((one) =>
      !one.passenger.travelFormId && isAmong(chosen, one) ? onForm(one) : one,
    ),
    ...chosen.filter((one) => !isAmong(booked, one)).map((one) => onForm({ ...one, id: uuid() })),
  ];
}

type Traveller = Pick<PassengerBookInfo, 'passenger' | 'credential'>;

/** Places and date of the forms' first trip; nothing unless departure and date are known. */
export function tripOfForms(
  [form]: readonly TravelUrlInfo[],
  airports: readonly TrafficlineEntity[],
): Pick<SearchFlightModel, 'fromCity' | 'toCity' | 'Date'> | undefined {
  const trip = form?.trips?.[0];
  if (!trip) return undefined;
  const place = (name = '', given?: { Code?: string }) =>
    (name && airports.find(({ Name }) => Name && (Name.includes(name) || name.includes(Name)))) ||
    (given?.Code ? (given as TrafficlineEntity) : undefined);
  const fromCity = place(trip.fromCityName, trip.from);
  const toCity = place(trip.toCityName, trip.to);
  return fromCity && trip.startDate ? { fromCity, toCity, Date: trip.startDate } : undefined;
}
