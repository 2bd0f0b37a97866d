import { getBkPassengerInfo, markedForm } from '~/core/company/travel-form-travellers';
import type { TravelFormResult } from '~/core/company/travel-forms';
import { uuid } from '~/core/helper/uuid';
import { newBookInfo, type TravellerBookInfo } from '~/core/records/book-info';
import type { PassengerDto } from '~/core/records/booking';
import type { StaffEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { BookingTravellers } from './booking-travellers';
import { isSameTraveller, type TravellerEntry } from './traveller-entry';

type Traveller = Pick<TravellerBookInfo<unknown, unknown>, 'passenger' | 'credential'>;

const isAmong = (all: readonly Traveller[], traveller: Traveller): boolean =>
  all.some((one) => isSameTraveller(one, traveller));

/** The forms as they are offered to who has picked travellers: theirs, and nobody else on it, is meant. */
export function meantFor(
  booked: readonly Traveller[],
  forms: readonly TravelUrlInfo[],
): TravelUrlInfo[] {
  if (!booked.length) return [...forms];
  const ticked = forms.map((form) =>
    markedForm(form, false, (one) => isAmong(booked, getBkPassengerInfo(form, one)!)),
  );
  const chosen = ticked.find(({ Passengers }) => Passengers?.some(({ isSelected }) => isSelected));
  return ticked.map((form) => ({ ...form, isSelected: form === chosen }));
}

/**
 * Takes over the travel forms that the user chooses, if his company wants one: their travellers, and
 * with `takeTrip` where they go. Without it that is settled, and so is who has been picked. `ok`: the
 * search may go on.
 */
export async function chooseTravelForm<Chosen, Exchange>(
  travellers: BookingTravellers<Chosen, Exchange>,
  choice: Promise<TravelFormResult>,
  takeTrip?: (forms: readonly TravelUrlInfo[]) => Promise<void>,
): Promise<{ ok: boolean }> {
  const { result, hasSearchTravelFormId } = await choice;
  const forms = result?.filter(({ isSelected }) => isSelected);
  if (forms) {
    await takeTrip?.(forms);
    const areSettled = !takeTrip && travellers.all.length > 0;
    const taken = areSettled ? forms.map((form) => ({ ...form, Passengers: [] })) : forms;
    travellers.set(withTravellersOf(taken, travellers.all));
  }
  const isOnForm = travellers.all.some(({ passenger }) => passenger.travelNumber);
  return { ok: !hasSearchTravelFormId || isOnForm };
}

/** A ticket that is changed, or a travel form, settles who travels. */
export const mayAddTravellers = (entries: readonly TravellerEntry[]): boolean =>
  !entries.some(
    ({ exchangeInfo, passenger }) =>
      exchangeInfo || passenger.travelFormId || passenger.travelNumber,
  );

/** The first on a travel form of those who are booked for: an order names his for the whole booking. */
export const firstOnForm = (entries: readonly TravellerEntry[]): StaffEntity | undefined =>
  entries.find(({ bookInfo, passenger }) => bookInfo && passenger.travelNumber)?.passenger;

/** Each traveller of an order with the number of his travel form; who is on none goes with the first. */
export const onOwnForm = (
  passengers: readonly PassengerDto[],
  entries: readonly TravellerEntry[],
): PassengerDto[] =>
  passengers.map(({ travelNumber, ...one }) => {
    const TravelNumber = travelNumber || firstOnForm(entries)?.travelNumber;
    return TravelNumber ? { ...one, OutNumbers: { ...one.OutNumbers, TravelNumber } } : one;
  });

/**
 * The booking's travellers with those chosen on the forms; who was there already travels on one, too. A
 * form on which nobody is chosen is for those who are there.
 */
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
      !one.passenger.travelFormId && (!chosen.length || isAmong(chosen, one)) ? onForm(one) : one,
    ),
    ...added.map((one) => newBookInfo<Chosen, Exchange>(onForm({ ...one, id: uuid() }))),
  ];
}

/**
 * The place of that name; else one with a longer name, as a city's stations have. A name may also tell
 * more than the place is called: what it says last is the most exact.
 */
function placeNamed(
  name: string,
  places: readonly TrafficlineEntity[],
  namesOf: (place: TrafficlineEntity) => (string | undefined)[],
): TrafficlineEntity | undefined {
  const find = (fits: (one: string) => boolean) =>
    places.find((place) => namesOf(place).some((one) => one && fits(one)));
  const within = places
    .flatMap(namesOf)
    .flatMap((one) => (one && name.includes(one) ? name.lastIndexOf(one) + one.length : []));
  const end = within.reduce((last, one) => Math.max(last, one), 0);
  return (
    find((one) => one === name) ??
    find((one) => one.includes(name)) ??
    find((one) => name.slice(0, end).endsWith(one))
  );
}

/** A place as the product knows it: forms write names short or long, and records without codes. */
export const placeOfForm = (
  name = '',
  given: { Code?: string } | undefined,
  places: readonly TrafficlineEntity[],
): TrafficlineEntity | undefined =>
  (name &&
    (placeNamed(name, places, ({ Name }) => [Name]) ??
      // Some records have their city's name only beside that of the airport.
      placeNamed(name, places, ({ CityName, Nickname }) => [Nickname, CityName]))) ||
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
