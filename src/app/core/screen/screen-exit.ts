import { ElementRef, inject, type Signal } from '@angular/core';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { isShown } from './still-here';

/**
 * The way out of a screen that runs on a route and as a modal. The modal closes with the result,
 * whatever lies above it; a route leads to the screen behind it, or home when there is none.
 */
export function screenExit(isModal: Signal<boolean>): (result?: unknown) => Promise<void> {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const backService = inject(BackService);
  const step = new SingleRun();
  return (result) =>
    step.run(async () => {
      if (isModal()) await element.closest('ion-modal')?.dismiss(result);
      else if (!isShown(element))
        return; // the user has left already
      else if (backService.canGoBack()) await backService.back();
      else await CoreHelper.goRoot('');
    });
}
