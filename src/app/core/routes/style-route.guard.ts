import { inject, Injectable } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { catchError, firstValueFrom, from, of, timeout } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { findVariant, getStylePath, normalizeRoutePath } from './route-path';

/** Holds the first screens until the settings have come, as they may change the style; for 5 s at most. */
@Injectable({ providedIn: 'root' })
export class InitAppSettingsGuard {
  private readonly apiService = inject(ApiService);
  private isResolve = false;

  async canActivate(): Promise<true> {
    if (!this.isResolve) {
      // No screen is there yet: the user sees that something happens.
      const overlay = setTimeout(() => this.apiService.showLoadingView({ msg: '' }), 500);
      const settings = from(this.apiService.getAppConfig());
      await firstValueFrom(
        settings.pipe(
          timeout(5000),
          catchError(() => of(null)),
        ),
      );
      this.isResolve = true;
      clearTimeout(overlay);
      this.apiService.hideLoadingView();
    }
    return true;
  }
}

/** Opens a screen in the look of the current style, when it has one. */
export const StyleRouteGuard: CanActivateFn = async (route, { url }) => {
  const router = inject(Router);
  await inject(InitAppSettingsGuard).canActivate();
  const path = normalizeRoutePath(url);
  if (path === getStylePath(url)) return true;
  const variant = findVariant(router, url);
  // An older name of the screen may lead back to it.
  if (variant === undefined || variant === path) return true;
  return router.createUrlTree([`/${variant}`], { queryParams: route.queryParams });
};
