import { Component, input } from '@angular/core';

/** The rules of a rate; a popover. */
@Component({
  selector: 'app-show-msg',
  template: `
    <h2 hidden>提示</h2>
    <p [class.notranslate]="!isTranslated()">{{ msg() }}</p>
  `,
  styles: `
    p {
      margin: 0;
      white-space: pre-wrap;
    }
  `,
  host: { class: 'ui-pad' },
})
export class ShowMsgComponent {
  readonly msg = input.required<string>();
  /** English users read it in English. */
  readonly isTranslated = input(false);
}
