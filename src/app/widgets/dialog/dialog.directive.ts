import { CdkTrapFocus } from '@angular/cdk/a11y';
import { afterRenderEffect, Directive, effect, ElementRef, inject, input } from '@angular/core';
import { dialogName, focusedElement } from '~/core/screen/screen-focus';

/**
 * What lies over a screen and is no overlay of the kit: the focus goes into it and stays there, and
 * returns to what opened it.
 */
@Directive({
  selector: '[appDialog]',
  hostDirectives: [CdkTrapFocus],
  host: { role: 'dialog', 'aria-modal': 'true', tabindex: '-1' },
})
export class DialogDirective {
  /** For one that stays built while it is away. */
  readonly isOpen = input(true);

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const trap = inject(CdkTrapFocus, { self: true });
    effect(() => (trap.enabled = this.isOpen()));
    afterRenderEffect((onCleanup) => {
      if (!this.isOpen()) return;
      element.dispatchEvent(new Event('willPresent')); // as the kit's own say, see dropStrayTaps
      element.ariaLabel ??= dialogName(element);
      const opener = focusedElement();
      element.focus({ preventScroll: true });
      onCleanup(() => {
        const { activeElement } = document;
        const isFree = activeElement === document.body || element.contains(activeElement);
        if (isFree) opener?.focus({ preventScroll: true });
      });
    });
  }
}
