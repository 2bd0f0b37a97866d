import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';

/** The beds that a guest would like, in a row of a form. */
@Component({
  selector: 'app-bed-wish',
  imports: [Ionic],
  template: `
    <ion-item class="ui-row">
      <span>{{ label() }}</span>
      <ion-select
        [attr.aria-label]="label()"
        [value]="wish() ?? ''"
        (ionChange)="wishChange.emit($event.detail.value)"
      >
        <ion-select-option value="">请选择</ion-select-option>
        <ion-select-option value="大床">大床</ion-select-option>
        <ion-select-option value="双床">双床</ion-select-option>
      </ion-select>
    </ion-item>
  `,
  styles: `
    span {
      word-break: keep-all; /* breaks before the bracket, not inside it */
    }
  `,
})
export class BedWishComponent {
  readonly label = input('床型需求');
  /** Empty without a wish. */
  readonly wish = input<string>();
  readonly wishChange = output<string>();
}
