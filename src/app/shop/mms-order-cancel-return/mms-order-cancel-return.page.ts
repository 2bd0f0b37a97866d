/*
 * A form with one optional field that withdraws a refund request for the order named in the query.
 * Entering the screen stores the order's id and amount, confirming sends them with the reason, and
 * success leads back to the page before. The button is off while a request is running.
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

/** Takes back the wish to return goods. */
@Component({
  selector: 'app-mms-order-cancel-return',
  imports: [Ionic, BackButtonComponent],
  template: `
    <ion-header>
      <ion-toolbar><app-back-button /><ion-title>撤销申请</ion-title></ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <ion-list inset>
        <ion-item class="ui-row" lines="none">
          <span>撤销说明：</span>
          <ion-input
            aria-label="撤销说明"
            placeholder="选填"
            [value]="reason()"
            (ionInput)="reason.set($event.detail.value ?? '')"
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
export class MmsOrderCancelReturnPage {
  private readonly service = inject(ShopOrderService);
  private readonly backButton = viewChild.required(BackButtonComponent);
  private readonly order = signal({ OrderId: '', Amount: '' });

  protected readonly reason = signal('');
  protected readonly sending = new SingleRun();

  constructor() {
    entered((query, why) => {
      // On 'returned' the order read at the first entry stays as it is.
      if (why === 'returned') return;
      const OrderId = readQuery(query, 'OrderId');
      this.order.set({ OrderId, Amount: readQuery(query, 'amount') });
    });
  }

  protected async onConfirm(): Promise<void> {
    await this.sending.run(async () => {
      try {
        const { OrderId, Amount } = this.order();
        // An empty field goes out as undefined instead of an empty string, and so does a missing
        // amount below.
        const Reason = this.reason() || undefined;
        await this.service.cancelRefund({ OrderId, Amount: Amount || undefined, Reason });
        await CoreHelper.alert('撤销成功');
        // Reached only when the service has accepted and the alert has been awaited. A failure
        // skips this, so the user stays here with the reason still typed and can confirm again.
        await this.backButton().popToPrePage();
      } catch (failure) {
        await CoreHelper.alert(failure);
      }
    });
  }
}

export const MmsOrderCancelReturnPageModule = screenRoutes(MmsOrderCancelReturnPage);
