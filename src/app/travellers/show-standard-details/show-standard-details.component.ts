import { Component, inject, input } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { Ionic } from '~/core/ionic';

/** The travel standard of who books for himself, in a popover. */
@Component({
  selector: 'app-show-standard-details',
  imports: [Ionic],
  template: `
    <h2 class="ui-title">{{ title() }}</h2>
    <ol>
      @for (line of details(); track $index) {
        <li>{{ line }}</li>
      }
    </ol>
    <ion-button expand="block" (click)="close()">确定</ion-button>
  `,
  styles: `
    :host {
      display: block;
      max-height: 90vh;
      overflow-y: auto;
      scrollbar-width: none;
    }
    ol {
      padding-inline-start: 1.5em;
    }
  `,
  host: { class: 'ui-pad' },
})
export class ShowStandardDetailsComponent {
  private readonly popovers = inject(PopoverController);

  readonly details = input<readonly string[]>([]);
  readonly title = input('我的差旅标准');

  protected close(): void {
    void this.popovers.dismiss();
  }
}
