import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { TmcFlightService } from '~/flight/tmc-flight.service';

/**
 * Back may lead to the fares of a flight that the list no longer holds: one of the other leg, of
 * another day, or from before a ticket change. Booked now, it would stand for the leg being chosen.
 */
export const FlightFaresGuard: CanActivateFn = () => {
  const service = inject(TmcFlightService);
  const flight = service.currentViewtFlightSegment;
  const isCurrent = !flight || service.isListed(flight);
  return isCurrent || inject(Router).parseUrl(CoreHelper.getRoutePath('tmc-flight-list'));
};
