import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { RefundTip } from '~/orders/list/refund-flight-ticket-tip/refund-tip.directive';
import { RefundedTicketComponent } from '~/orders/list/refund-flight-ticket-tip/refunded-ticket.component';

/** Individual users give tickets back of their own will alone. */
@Component({
  selector: 'app-refund-flight-ticket-tip',
  imports: [Ionic, RefundedTicketComponent],
  template: `
    <app-refunded-ticket [ticket]="ticket()" />
    <p>
      是否确认退票(“自愿退票”，指由于旅客的原因未按运输合同完成旅行而产生的退票。“非自愿退票”，指由于航司航班提前、延误、取消、航程改变、或不能提供原定座位致使旅客未能按运输合同完成旅行而产生的退票。)？
    </p>
    <p class="time">退票操作需3-15个工作日，退款操作需7-10个工作日。</p>
    <div class="ui-pair">
      <ion-button fill="outline" color="medium" (click)="onCancel()">取消</ion-button>
      <ion-button (click)="onVolunteer()">自愿</ion-button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
    }
    p {
      margin: 0 0 var(--app-space-8);
      line-height: 1.6;
    }
    .time {
      color: var(--ion-color-warning);
      font-size: var(--app-text-s);
    }
  `,
})
export class PublicRefundFlightTicketTipComponent extends RefundTip {
  protected isVoluntary(): boolean {
    return true;
  }
}
