import { inject, type ProviderToken } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';

/**
 * Who may enter the steps of a flight booking. A reload forgets the booking: whoever comes back to the
 * middle of it starts with the search.
 */
export function flightSteps(
  service: ProviderToken<FlightListsBase>,
  screens: 'tmc-flight' | 'public-flight',
): Record<'list' | 'fares' | 'chosen', CanActivateFn> {
  const lead = (step: string) =>
    inject(Router).parseUrl(CoreHelper.getRoutePath(`${screens}-${step}`));
  return {
    /** The list needs places to search between. */
    list: () => !!inject(service).getSearchFlightModel().FromCode || lead('search'),

    /**
     * Back may lead to the fares of a flight that the list no longer holds: one of the other leg, of
     * another day, or from before a ticket change. Booked now, it would stand for the leg being chosen.
     */
    fares: () => {
      const flight = inject(service).currentViewtFlightSegment;
      if (!flight) return lead('search');
      return inject(service).isListed(flight) || lead('list');
    },

    /** The chosen flights need one. */
    chosen: () =>
      inject(service)
        .getBookInfos()
        .some(({ bookInfo }) => bookInfo) || lead('search'),
  };
}
