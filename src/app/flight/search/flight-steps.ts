import { inject, type ProviderToken } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';

/**
 * Who may enter the steps of a flight booking. A reload forgets the booking: whoever comes back to the
 * middle of it starts with the search, or within a ticket change with the order: a search like any
 * other would end in a second ticket.
 */
export function flightSteps(
  service: ProviderToken<FlightListsBase>,
  screens: 'tmc-flight' | 'public-flight',
): Record<'list' | 'fares' | 'chosen', CanActivateFn> {
  const orders = screens === 'tmc-flight' ? 'tmc-order-list' : 'public-order-list';
  const lead = (name: string, queryParams = {}) =>
    inject(Router).createUrlTree([`/${CoreHelper.getRoutePath(name)}`], { queryParams });
  const begin = ({ queryParamMap }: ActivatedRouteSnapshot) =>
    lead(queryParamMap.has('ticketId') ? orders : `${screens}-search`);
  /** Back leads into the change of a ticket that is done or given up: there is nothing more to choose. */
  const isOver = ({ queryParamMap }: ActivatedRouteSnapshot) =>
    queryParamMap.has('ticketId') &&
    !inject(service)
      .getBookInfos()
      .some(({ exchangeInfo }) => exchangeInfo);
  return {
    /** The list needs places to search between. */
    list: (route) =>
      (!isOver(route) && !!inject(service).getSearchFlightModel().FromCode) || begin(route),

    /**
     * Back may lead to the fares of a flight that the list no longer holds: one of the other leg, of
     * another day, or from before a ticket change or a failed order. Booked now, it would stand for the
     * leg being chosen, or be refused again.
     */
    fares: (route) => {
      const flight = inject(service).currentViewtFlightSegment;
      if (!flight || isOver(route)) return begin(route);
      return inject(service).isListed(flight) || lead(`${screens}-list`, route.queryParams);
    },

    /** The chosen flights need one. */
    chosen: (route) =>
      inject(service)
        .getBookInfos()
        .some(({ bookInfo }) => bookInfo) || begin(route),
  };
}
