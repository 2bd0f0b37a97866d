import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { TmcFlightService } from '~/flight/tmc-flight.service';

/** Lets in who has chosen a flight; others land on the home of their role. */
export const TmcFlightBookGuard: CanActivateFn = () =>
  inject(TmcFlightService)
    .getBookInfos()
    .some(({ bookInfo }) => bookInfo) || inject(Router).parseUrl('/');
