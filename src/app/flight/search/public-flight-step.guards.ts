import { PublicFlightService } from '~/flight/public-flight.service';
import { flightSteps } from './flight-steps';

/** For the steps of an individual user's booking. */
export const {
  list: PublicFlightListGuard,
  fares: PublicFlightFaresGuard,
  chosen: PublicChosenFlightsGuard,
} = flightSteps(PublicFlightService, 'public-flight');
