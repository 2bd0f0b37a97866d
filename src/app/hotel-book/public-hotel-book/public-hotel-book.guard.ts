import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { PublicHotelService } from '~/hotel/public-hotel.service';

/** Lets in who has chosen a room; others land on the home of their role. */
export const PublicHotelBookGuard: CanActivateFn = () =>
  inject(PublicHotelService).getBookInfos().length > 0 || inject(Router).parseUrl('/');
