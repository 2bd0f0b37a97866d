import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';

/** Lets in who has chosen a room; others land on the home of their role. */
export const TmcHotelBookGuard: CanActivateFn = () =>
  inject(TmcHotelService)
    .getBookInfos()
    .some(({ bookInfo }) => bookInfo) || inject(Router).parseUrl('/');
