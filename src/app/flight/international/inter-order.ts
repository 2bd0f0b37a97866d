/*
 * Shapes the requests that open the booking form and place the order, and splits the service fees
 * that come back between the two. The fees are keyed by entry id, so the entries must be those
 * that the form was requested for.
 */
import { initializeRequest } from '~/booking/company/initialize-request';
import { requestCopy } from '~/core/api/request-copy';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { div } from '~/core/helper/money';
import type { BookDto } from '~/core/records/booking';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { InterFlightPassengerBookInfo } from '~/flight/model/inter-flight-search-model';

/** The request that fills the booking form, without the long texts of its fares. */
export function interInitializeRequest(dto: BookDto): BookDto {
  const request = initializeRequest(dto);
  // Variables is sent as null, while a segment without Cabins gets no such key at all.
  const bare = ({ Cabins, ...segment }: FlightSegment) => ({
    ...segment,
    ...(Cabins && { Cabins: Cabins.map((cabin) => ({ ...cabin, Variables: null })) }),
  });
  const Passengers = request.Passengers?.map((one) => ({
    ...one,
    ...(one.FlightSegments && {
      FlightSegments: (one.FlightSegments as FlightSegment[]).map(bare),
    }),
  }));
  return { ...request, ...(Passengers && { Passengers }) };
}

/** Who stands in several entries pays his fee once, divided among them. */
export function sharedFees(
  fees: InitializeBookReply['ServiceFees'],
  entries: readonly InterFlightPassengerBookInfo[],
): InitializeBookReply['ServiceFees'] {
  const accountOf = (id: string) => entries.find((one) => one.id === id)?.passenger.AccountId;
  return Object.fromEntries(
    Object.entries(fees).map(([id, fee]) => {
      // An entry without an account matches nobody, so the divisor falls back to 1 and its fee
      // stays whole. Two entries of one account with a fee of 30 each come to 15 each.
      const account = accountOf(id);
      const own = entries.filter(({ passenger }) => account && passenger.AccountId === account);
      return [id, div(fee, own.length || 1)];
    }),
  );
}

/** The request that places the order; the first traveller's way to pay holds for all. */
export function interBookRequest(dto: BookDto, Channel: string): BookDto {
  const { Passengers = [], ...rest } = requestCopy(dto);
  // The first passenger with a travel form lends its id to the order, unless the order has one,
  // and its number to the passengers who lack one. The way to pay moves up to the order, so each
  // passenger's own is reset to 0.
  const onForm = Passengers.find(({ travelFormId }) => travelFormId);
  return {
    ...rest,
    Channel,
    TravelFormId: rest.TravelFormId || onForm?.travelFormId,
    TravelPayType: rest.TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: Passengers.map((one) => ({
      ...one,
      travelNumber: one.travelNumber || onForm?.travelNumber,
      TravelPayType: 0,
    })),
  };
}
