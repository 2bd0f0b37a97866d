import { TmcFlightService } from '~/flight/tmc-flight.service';
import { flightSteps } from './flight-steps';

/** For the steps of a company's booking. */
export const {
  list: FlightListGuard,
  fares: FlightFaresGuard,
  chosen: ChosenFlightsGuard,
} = flightSteps(TmcFlightService, 'tmc-flight');
