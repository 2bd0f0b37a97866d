import { firstOnForm, onOwnForm } from '~/booking/travel-forms';
import { requestCopy } from '~/core/api/request-copy';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** The request that places the order: each fare as it was shown, with the insurances chosen. */
export function bookRequest(
  dto: BookDto,
  bookInfos: readonly PassengerBookInfo[],
  Channel: string,
): BookDto {
  const { TravelFormId, TravelPayType, Passengers = [], ...rest } = requestCopy(dto);
  const shown = bookInfos.flatMap(faresShown);
  return {
    ...rest,
    Channel,
    TravelFormId: TravelFormId || firstOnForm(bookInfos)?.travelFormId,
    TravelPayType: TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: onOwnForm(Passengers, bookInfos).map((passenger) => ({
      ...passenger,
      TravelPayType: 0,
      FlightCabin: fareAsShown(passenger, shown),
    })),
  };
}

/** The fares as the server sent them for the flight chosen. */
export const faresShown = ({ bookInfo }: PassengerBookInfo): FlightFare[] =>
  bookInfo?.flightSegments.find((segment) => segment.detailResultForVerify)?.detailResultForVerify
    ?.FlightFares ?? [];

/** The traveller's fare as it was shown, with the insurances chosen; refuses one that was not. */
export function fareAsShown(passenger: PassengerDto, shown: readonly FlightFare[]): FlightFare {
  const { Key, SalesPrice, InsuranceProducts, Code } = (passenger.FlightCabin ?? {}) as FlightFare;
  const same = shown.filter((one) => Key && one.Key === Key);
  // Another traveller may have chosen it before its price changed.
  const fare = same.find((one) => one.SalesPrice === SalesPrice) ?? same[0];
  if (!fare) throw '所选舱位已失效，请重新选择航班';
  const number = (passenger.FlightSegments?.[0] as FlightSegment | undefined)?.Number ?? '';
  return {
    ...fare,
    Code: fare.Code || Code || fare.CabinCodes?.[number],
    ...(InsuranceProducts && { InsuranceProducts }),
  };
}
