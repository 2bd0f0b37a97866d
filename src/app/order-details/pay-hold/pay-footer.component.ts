import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';

/** The buttons at the foot of an order that is held for its payment. */
@Component({
  selector: 'app-pay-footer',
  imports: [Ionic],
  template: `
    <ion-button color="warning" fill="outline" [disabled]="isActing()" (click)="abolish.emit()">
      取消订单
    </ion-button>
    @if (canPay()) {
      <ion-button color="secondary" [disabled]="isActing()" (click)="pay.emit()"
        >去支付
      </ion-button>
    }
  `,
  host: { class: 'ui-bar is-even' },
})
export class PayFooterComponent {
  /** The user pays himself. */
  readonly canPay = input.required<boolean>();
  /** Something is already being done with the order. */
  readonly isActing = input.required<boolean>();
  readonly abolish = output();
  readonly pay = output();
}
