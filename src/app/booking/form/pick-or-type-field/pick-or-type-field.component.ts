import { booleanAttribute, Component, input, model, output } from '@angular/core';
import { Ionic } from '~/core/ionic';

/** A text that can be typed in place of a choice. */
export interface TypedText {
  readonly placeholder: string;
  readonly value?: string;
}

/** A form field to choose a value for, or, with its switch on, to type one. */
@Component({
  selector: 'app-pick-or-type-field',
  imports: [Ionic],
  templateUrl: './pick-or-type-field.component.html',
})
export class PickOrTypeField {
  readonly label = input.required<string>();
  /** The chosen value. */
  readonly value = input<string>();
  readonly otherLabel = input.required<string>();
  /** Typing is allowed. */
  readonly canType = input(true, { transform: booleanAttribute });
  readonly texts = input.required<readonly TypedText[]>();
  /** The switch. */
  readonly isOther = model.required<boolean>();
  /** The user wants to choose. */
  readonly pick = output<void>();
  /** The typed text at this place has changed. */
  readonly typed = output<{ index: number; text: string }>();
}
