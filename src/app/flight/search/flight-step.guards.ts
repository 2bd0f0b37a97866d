import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { TmcFlightService } from '~/flight/tmc-flight.service';

// A reload forgets the booking: whoever comes back to the middle of it starts with the search.

const searchOr = (isUnderWay: boolean) =>
  isUnderWay || inject(Router).parseUrl(CoreHelper.getRoutePath('tmc-flight-search'));

/** The list needs places to search between. */
export const FlightListGuard: CanActivateFn = () =>
  searchOr(!!inject(TmcFlightService).getSearchFlightModel().FromCode);

/** The chosen flights need one. */
export const ChosenFlightsGuard: CanActivateFn = () =>
  searchOr(
    inject(TmcFlightService)
      .getBookInfos()
      .some(({ bookInfo }) => bookInfo),
  );

/**
 * Back may lead to the fares of a flight that the list no longer holds: one of the other leg, of
 * another day, or from before a ticket change. Booked now, it would stand for the leg being chosen.
 */
export const FlightFaresGuard: CanActivateFn = () => {
  const service = inject(TmcFlightService);
  const flight = service.currentViewtFlightSegment;
  if (!flight) return searchOr(false);
  return (
    service.isListed(flight) || inject(Router).parseUrl(CoreHelper.getRoutePath('tmc-flight-list'))
  );
};
