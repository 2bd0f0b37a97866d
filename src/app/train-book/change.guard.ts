import { inject, type Type } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import type { TrainBookingBase } from '~/train/booking/train-booking.base';

/** An app started anew in the form of a ticket's change goes on with it at the search. */
export const changeGuard =
  (service: Type<TrainBookingBase>): CanActivateFn =>
  ({ queryParams: { ticketId } }) => {
    const trains = inject(service);
    if (!ticketId || trains.isExchangeBook) return true;
    const search = CoreHelper.getRoutePath(trains.searchPath);
    return inject(Router).createUrlTree([`/${search}`], { queryParams: { ticketId } });
  };
