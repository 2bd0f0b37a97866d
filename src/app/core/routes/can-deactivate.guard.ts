import {
  ActivatedRouteSnapshot,
  CanDeactivateFn,
  GuardResult,
  MaybeAsync,
  RouterStateSnapshot,
} from '@angular/router';
import { closeTopFirst } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { orderUnderWay } from '~/core/orders/order-under-way';
import { normalizeRoutePath } from './route-path';

/** What a screen knows when it is asked whether it may be left. */
export interface Leaving {
  currentRoute: ActivatedRouteSnapshot;
  currentState: RouterStateSnapshot;
  nextState: RouterStateSnapshot;
}

/** A screen that may refuse to be left. */
export interface CanComponentDeactivate {
  canDeactivate(leaving: Leaving): MaybeAsync<GuardResult>;
}

/**
 * Asks the screen, which nobody leaves while his order is on its way. But back first closes what lies on
 * top of it, and a login cannot wait.
 */
export const CanDeactivateGuard: CanDeactivateFn<Partial<CanComponentDeactivate> | null> = (
  screen,
  currentRoute,
  currentState,
  nextState,
) => {
  if (!closeTopFirst()) return false;
  if (normalizeRoutePath(nextState.url) === CoreHelper.getRoutePath('login')) {
    orderUnderWay.set(undefined); // he goes on from there, whatever comes of it
    return true;
  }
  if (orderUnderWay()) return false;
  return screen?.canDeactivate?.({ currentRoute, currentState, nextState }) ?? true;
};
