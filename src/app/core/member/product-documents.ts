import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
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

/**
 * The document on which somebody books who has not chosen one: abroad one that leads there, else the ID
 * card before others. Nothing when the product takes none of them.
 */
export function documentFor(
  product: FlightHotelTrainType | undefined,
  credentials: readonly CredentialsEntity[],
): CredentialsEntity | undefined {
  const refused = product ? refusedDocuments[product] : [];
  if (refused.includes(IdCard)) return credentials.find(leadsAbroad);
  const taken = credentials.filter((one) => !refused.includes(typeOf(one)));
  return taken.find((one) => typeOf(one) === IdCard) ?? taken[0];
}
