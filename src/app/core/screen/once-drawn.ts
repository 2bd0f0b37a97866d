import { afterNextRender, DestroyRef, type Injector } from '@angular/core';

/** Runs once the screen shows what has just changed; a screen that has gone meanwhile shows nothing. */
export function onceDrawn(injector: Injector, run: () => void): void {
  if (!injector.get(DestroyRef).destroyed) afterNextRender(run, { injector });
}
