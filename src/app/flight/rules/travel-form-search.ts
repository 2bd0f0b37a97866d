import { getBkPassengerInfo } from '~/core/company/travel-form-travellers';
import { uuid } from '~/core/helper/uuid';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

/** The chosen travellers of the forms who are not among the booking's yet. */
export const travellersOfForms = (
  forms: readonly TravelUrlInfo[],
  booked: readonly PassengerBookInfo[],
): PassengerBookInfo[] =>
  forms.flatMap((form) => {
    const { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName } = form;
    const isBooked = ({ Type, Number }: { Type?: unknown; Number?: string }) =>
      booked.some(({ credential }) => credential.Type === Type && credential.Number === Number);
    return (form.Passengers ?? [])
      .filter((one) => one.isSelected && !isBooked(one))
      .map((one) => {
        const { passenger, credential } = getBkPassengerInfo(form, one)!;
        const unit = { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName };
        return { id: uuid(), passenger: { ...passenger, ...unit }, credential };
      });
  });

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
