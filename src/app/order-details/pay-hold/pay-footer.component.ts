import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { HeldActions } from '../base/order-detail.base';

/** The buttons at the foot of an order that is held for its payment. */
@Component({
  selector: 'app-pay-footer',
  imports: [Ionic],
  template: `
    <ion-button color="warning" fill="outline" [disabled]="isActing()" (click)="abolish.emit()">
      取消订单
    </ion-button>
    @if (actions().canIssue) {
      <ion-button color="secondary" [disabled]="isActing()" (click)="issue.emit()"
        >确认提交
      </ion-button>
    }
    @if (actions().canPay) {
      <ion-button color="secondary" [disabled]="isActing()" (click)="pay.emit()"
        >去支付
      </ion-button>
    }
  `,
  host: { class: 'ui-bar is-even' },
})
export class PayFooterComponent {
  readonly actions = input.required<HeldActions>();
  /** Something is already being done with the order. */
  readonly isActing = input.required<boolean>();
  readonly abolish = output();
  readonly issue = output();
  readonly pay = output();
}
