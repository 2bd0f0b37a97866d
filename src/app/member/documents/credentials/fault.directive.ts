import { afterRenderEffect, Directive, ElementRef, inject, input } from '@angular/core';

/** Has a field read out with what is wrong with it: the text that stands below it. */
@Directive({ selector: 'ion-input[fault]' })
export class FaultDirective {
  /** Empty when the field is right. */
  readonly fault = input.required<string>();

  constructor() {
    const element = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => void this.tell(element, !!this.fault()));
  }

  private async tell(element: HTMLIonInputElement, isWrong: boolean): Promise<void> {
    const field = await element.getInputElement();
    const text = element.parentElement?.querySelector('small');
    if (text) text.id = `${field.id}-fault`;
    field.ariaInvalid = isWrong ? 'true' : null;
    field.setAttribute('aria-describedby', isWrong && text ? text.id : '');
  }
}
