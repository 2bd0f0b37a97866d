import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import type { FieldMarker } from './point-to-field';

/** Marks a field whose marker differs from product to product, for `pointToField`. */
@Directive({ selector: '[appMarker]' })
export class MarkerDirective {
  readonly appMarker = input.required<FieldMarker>();

  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => field.setAttribute(this.appMarker().attribute, this.appMarker().id));
  }
}
