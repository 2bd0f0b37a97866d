import { Component, input } from '@angular/core';

/** The travel standard of who books for himself, in a popover. */
@Component({
  selector: 'app-show-standard-details',
  template: `
    <h2 class="ui-title">{{ title() }}</h2>
    <ol>
      @for (line of details(); track $index) {
        <li>{{ line }}</li>
      }
    </ol>
  `,
  host: { class: 'ui-pad' },
})
export class ShowStandardDetailsComponent {
  readonly details = input<readonly string[]>([]);
  readonly title = input('我的差旅标准');
}
