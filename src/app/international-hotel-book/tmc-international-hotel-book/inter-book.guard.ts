import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';

/** Lets in who has chosen a room abroad; others land on the home of their role. */
export const InterHotelBookGuard: CanActivateFn = () =>
  inject(InternationalHotelService)
    .getBookInfos()
    .some(({ bookInfo }) => bookInfo) || inject(Router).parseUrl('/');
