import { Component, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ chevronDown, chevronUp });

/** The title of a part of a form; a tap opens and closes it. */
@Component({
  selector: 'app-fold',
  imports: [Ionic],
  template: `
    <button
      type="button"
      class="ui-fold"
      [attr.aria-expanded]="isOpen()"
      (click)="isOpen.set(!isOpen())"
    >
      <b>{{ heading() }}</b>
      <ion-icon [name]="isOpen() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
    </button>
  `,
})
export class FoldComponent {
  readonly heading = input.required<string>();
  readonly isOpen = model(false);
}
