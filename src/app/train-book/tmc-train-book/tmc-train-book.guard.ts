import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { TmcTrainService } from '~/train/tmc-train.service';

/** Lets in who has chosen a train; others land on the home of their role. */
export const TmcTrainBookGuard: CanActivateFn = () =>
  inject(TmcTrainService)
    .getBookInfos()
    .some(({ bookInfo }) => bookInfo) || inject(Router).parseUrl('/');
