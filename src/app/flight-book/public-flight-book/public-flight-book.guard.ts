import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicFlightService } from '~/flight/public-flight.service';

/**
 * Lets in who has chosen a flight; others land on the home of their role, or after a reload within the
 * change of a ticket on the orders, where it begins.
 */
export const PublicFlightBookGuard: CanActivateFn = ({ queryParamMap }) => {
  if (inject(PublicFlightService).legs().length) return true;
  const orders = CoreHelper.getRoutePath('public-order-list');
  return inject(Router).parseUrl(queryParamMap.has('ticketId') ? orders : '/');
};
