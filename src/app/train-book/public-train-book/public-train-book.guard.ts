import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { PublicTrainService } from '~/train/public-train.service';

/** Lets in who has chosen a train; others land on the home of their role. */
export const PublicTrainBookGuard: CanActivateFn = () =>
  inject(PublicTrainService)
    .getBookInfos()
    .some(({ bookInfo }) => bookInfo) || inject(Router).parseUrl('/');
