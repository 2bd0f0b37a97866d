import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { PublicFlightService } from '~/flight/public-flight.service';

/** Lets in who has chosen a flight; others land on the home of their role. */
export const PublicFlightBookGuard: CanActivateFn = () =>
  inject(PublicFlightService).legs().length > 0 || inject(Router).parseUrl('/');
