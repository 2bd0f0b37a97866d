/*
 * A form that asks for a refund of an order, with an amount and an optional remark. The query
 * gives the order's id and the amount, which serves both as the stated maximum and as the first
 * value of the field. Confirming sends the form, reports success and goes back to the page before.
 * The running state of the sending turns the button off meanwhile.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { readQuery } from '../read-query';
import { ShopOrderService } from '../shop-order.service';

/** Asks for money back for what is returned. The server decides about the amount. */
@Component({
  selector: 'app-mms-order-return-goods',
  imports: [Ionic, BackButtonComponent],
  template: `
    <ion-header>
      <ion-toolbar><app-back-button /><ion-title>申请退货</ion-title></ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <ion-list inset>
        <ion-item class="ui-row">
          <span>退款金额：</span>
          <div>
            <ion-input
              class="ui-num ui-worth"
              aria-label="退款金额"
              inputmode="decimal"
              [placeholder]="refundable() || '0.00'"
              [value]="amount()"
              (ionInput)="amount.set($event.detail.value ?? '')"
            >
              <span slot="start">¥</span>
            </ion-input>
            <span class="ui-sub"> 可修改，最多¥{{ refundable() || '0.00' }}，含发货邮费¥0.00 </span>
          </div>
        </ion-item>
        <ion-item class="ui-row" lines="none">
          <span>退款说明：</span>
          <ion-input
            aria-label="退款说明"
            placeholder="选填"
            [value]="remark()"
            (ionInput)="remark.set($event.detail.value ?? '')"
          />
        </ion-item>
      </ion-list>
    </ion-content>
    <ion-footer>
      <div class="ui-bar is-even">
        <ion-button [disabled]="sending.running()" (click)="onConfirm()">确认</ion-button>
      </div>
    </ion-footer>
  `,
})
export class MmsOrderReturnGoodsPage {
  private readonly service = inject(ShopOrderService);
  private readonly backButton = viewChild.required(BackButtonComponent);
  private readonly orderId = signal('');

  /**
   * Keeps the amount from the query for the hint and the placeholder. The field has a signal of
   * its own, so typing does not change the maximum shown.
   */
  protected readonly refundable = signal('');
  protected readonly amount = signal('');
  protected readonly remark = signal('');
  protected readonly sending = new SingleRun();

  constructor() {
    entered((query, why) => {
      // Reading the query again on 'returned' would replace an amount that the user has already
      // changed.
      if (why === 'returned') return;
      this.orderId.set(readQuery(query, 'OrderId'));
      const amount = readQuery(query, 'amount');
      this.refundable.set(amount);
      this.amount.set(amount);
    });
  }

  protected async onConfirm(): Promise<void> {
    await this.sending.run(async () => {
      try {
        // Empty fields go out as undefined. The values are text, so an amount of '0' is not empty
        // and is sent as it stands.
        await this.service.refundGoods({
          OrderId: this.orderId(),
          Amount: this.amount() || undefined,
          Remark: this.remark() || undefined,
        });
        await CoreHelper.alert('操作成功');
        // Leaving comes after the alert, and only on success. A failure is shown instead, and the
        // form stays filled for another try.
        await this.backButton().popToPrePage();
      } catch (failure) {
        await CoreHelper.alert(failure);
      }
    });
  }
}

export const MmsOrderReturnGoodsPageModule = screenRoutes(MmsOrderReturnGoodsPage);
