import { requestCopy } from '~/core/api/request-copy';
import { givenVariables } from '~/core/helper/variables';
import type { BookDto } from '~/core/records/booking';
import type { FlightFare } from '~/flight/model/flight-records';
import type { FlightChangeAmounts } from '~/flight/model/individual-booking';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { fareAsShown, faresShown } from './booking-request';

/**
 * The request that places an individual user's order: each fare as it was shown, with the insurances
 * chosen and, when a ticket is changed, with what the change costs.
 */
export function individualRequest(
  dto: BookDto,
  legs: readonly PassengerBookInfo[],
  change?: FlightChangeAmounts,
): BookDto {
  const shown = legs.flatMap(faresShown);
  const { Passengers = [], ...rest } = requestCopy(dto);
  return {
    ...rest,
    Passengers: Passengers.map((passenger) => ({
      ...passenger,
      FlightCabin: withAmounts(fareAsShown(passenger, shown), change),
    })),
  };
}

const withAmounts = (fare: FlightFare, change?: FlightChangeAmounts): FlightFare =>
  change
    ? {
        ...fare,
        Variables: {
          ...givenVariables(fare.Variables),
          ExchangeAmount: change.ExchangeAmount,
          ChangeDeductionAmount: change.ChangeDeductionAmount,
          NominalSpreadAmount: change.NominalSpreadAmount,
        },
      }
    : fare;

/** The request that changes a ticket to the flight chosen, at the fee that was shown. */
export function exchangeRequest(leg: PassengerBookInfo): BookDto {
  const { flightSegments = [], flightPolicy } = leg.bookInfo ?? {};
  const FlightSegments = flightSegments.flatMap(({ transferSegments: legs = [], ...flight }) =>
    legs.length > 1 ? legs : [flight],
  );
  const passenger = requestCopy({ FlightCabin: flightPolicy?.Cabin, FlightSegments });
  return {
    TicketId: leg.exchangeInfo?.ticket?.Id,
    Passengers: [{ ...passenger, FlightCabin: fareAsShown(passenger, faresShown(leg)) }],
  };
}
