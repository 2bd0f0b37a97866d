import { dayOf } from '~/core/helper/dates';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { today } from '~/core/time/today';
import { leadsAbroad, typeOf } from './credential-checks';

const { Flight, InternationalFlight, Train, Hotel, HotelInternational, RentalCar } =
  FlightHotelTrainType;
const { IdCard, HmPass, TwPass, TaiwanEp, Other, ResidencePermit, AlienPermanentResidenceIdCard } =
  CredentialsType;

/** Documents that one cannot book with, by product. */
export const refusedDocuments: Readonly<Record<FlightHotelTrainType, readonly CredentialsType[]>> =
  {
    [Flight]: [HmPass, TwPass, TaiwanEp, ResidencePermit],
    [InternationalFlight]: [IdCard, AlienPermanentResidenceIdCard, Other, ResidencePermit],
    [Train]: [HmPass, TwPass, TaiwanEp],
    [Hotel]: [],
    [HotelInternational]: [IdCard],
    [RentalCar]: [],
  };

/** Whether a document holds until the end of a day, without one today's. One that names no end does. */
export function isValidOn(document: CredentialsEntity, day?: string): boolean {
  // A renewed ID card keeps its number, and its record often the former date, which no form shows.
  if (typeOf(document) === IdCard) return true;
  const { ExpirationDate, isLongPeriodOfTime } = document;
  const last = dayOf(ExpirationDate);
  return !last || !!isLongPeriodOfTime || last >= (dayOf(day) || today());
}

/**
 * The document on which somebody books who has not chosen one: abroad one that leads there, else the ID
 * card before others, and those first that are valid on the journey's last day. Nothing when the
 * product takes none of them.
 */
export function documentFor(
  product: FlightHotelTrainType | undefined,
  credentials: readonly CredentialsEntity[],
  lastDay?: string,
): CredentialsEntity | undefined {
  const refused = product ? refusedDocuments[product] : [];
  const isAbroad = refused.includes(IdCard);
  const taken = credentials.filter((one) =>
    isAbroad ? leadsAbroad(one) : !refused.includes(typeOf(one)),
  );
  const valid = taken.filter((one) => isValidOn(one, lastDay));
  const offered = valid.length ? valid : taken;
  return offered.find((one) => typeOf(one) === IdCard) ?? offered[0];
}
