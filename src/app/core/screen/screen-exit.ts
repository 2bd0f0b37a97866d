import { ElementRef, inject, type Signal } from '@angular/core';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { isShown } from './still-here';

/**
 * The way out of a screen, also of one that runs on a route and as a modal. The modal closes with the
 * result, whatever lies above it; a route leads to the screen behind it, or home when there is none,
 * unless `leaveFirst` knows better. Called twice at once, it still leaves one screen.
 */
export function screenExit(
  isModal: Signal<boolean>,
  leaveFirst: () => Promise<unknown> = () => CoreHelper.goRoot(''),
): (result?: unknown) => Promise<unknown> {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const backService = inject(BackService);
  const step = new SingleRun();
  const leave = async (result: unknown): Promise<unknown> => {
    if (isModal()) return element.closest('ion-modal')?.dismiss(result);
    if (!isShown(element)) return undefined; // the user has left already
    // Asked before the step: afterwards a refused one would look like one that found nothing.
    if (!backService.canGoBack()) return leaveFirst();
    await backService.back();
    return undefined;
  };
  return (result) => step.run(() => leave(result));
}
