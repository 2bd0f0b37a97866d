import { Directive, output, signal } from '@angular/core';

/**
 * `<ion-input (codeLeft)="bind()">` tells that the user has left the field for a code, so that it
 * can be used at once. Not when he taps a button: that does what it says.
 */
@Directive({
  selector: 'ion-input[codeLeft]',
  host: {
    '(document:pointerdown)': 'tapped.set($event.target)',
    '(ionFocus)': 'tapped.set(null)',
    '(ionBlur)': 'leave()',
  },
})
export class CodeFieldDirective {
  readonly codeLeft = output<void>();

  protected readonly tapped = signal<EventTarget | null>(null);

  protected leave(): void {
    const tapped = this.tapped();
    const isButton = tapped instanceof Element && tapped.closest('ion-button, button');
    if (!isButton) this.codeLeft.emit();
  }
}
