import { Component, input, output } from '@angular/core';

export interface SelectOption {
  readonly label: string;
  readonly value: string;
}

/** A list to choose one of, in a popover; closes with the chosen value. */
@Component({ selector: 'app-select', template: '' })
export class SelectComponent {
  readonly data = input<readonly SelectOption[]>([]);
  readonly label = input('');
  readonly value = input<string>();
  readonly valueChange = output<string>();
  readonly ionChange = output<string>();
}
