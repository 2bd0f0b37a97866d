import { afterNextRender, ElementRef, inject } from '@angular/core';

/**
 * Has a screen that is open as a modal asked before the phone's or the browser's back closes it; on a
 * route its guard asks. Call it in the constructor.
 */
export function askBeforeModalLeaves(mayLeave: () => Promise<boolean>): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  afterNextRender(() => {
    const modal = element.closest('ion-modal');
    if (modal) modal.canDismiss = async (_, role) => role !== 'backdrop' || mayLeave();
  });
}
