/*
 * Shows the buttons for an unpaid order and reports a press to the parent through its outputs;
 * nothing is carried out here. Cancelling is always offered, while issuing and paying appear as
 * the actions input allows. isActing disables all the buttons together, so that no second action
 * starts while one is running.
 */
import { Component, inject, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import type { HeldActions } from '../base/order-detail.base';

/** The buttons at the foot of an order that is held for its payment. */
@Component({
  selector: 'app-pay-footer',
  imports: [Ionic],
  template: `
    <ion-button color="warning" fill="outline" [disabled]="isActing()" (click)="abolish.emit()">
      {{ texts.cancel }}
    </ion-button>
    @if (actions().canIssue) {
      <ion-button color="secondary" [disabled]="isActing()" (click)="issue.emit()"
        >{{ texts.issue }}
      </ion-button>
    }
    @if (actions().canPay) {
      <ion-button color="secondary" [disabled]="isActing()" (click)="pay.emit()"
        >{{ texts.pay }}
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

  /**
   * Chosen once, as the component is created: inject() works in a field initializer but not in a
   * later event handler.
   */
  protected readonly texts = inject(LangService).isEn
    ? { cancel: 'Cancel order', issue: 'Submit', pay: 'Pay' }
    : { cancel: '取消订单', issue: '确认提交', pay: '去支付' };
}
