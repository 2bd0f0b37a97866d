import { Component, inject } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { RefundChoice } from '~/orders/list/refund-flight-ticket-tip/refund-flight-ticket-tip.component';

/** Asks twice before a flight ticket is refunded; dismissed with the answer, or with nothing. */
@Component({
  selector: 'app-refund-flight-ticket-tip',
  imports: [Ionic],
  template: `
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
export class PublicRefundFlightTicketTipComponent {
  private readonly popovers = inject(PopoverController);
  private readonly asking = new SingleRun();

  /** Tapped twice, it asks once: a second question would answer the first with no. */
  protected async onVolunteer(): Promise<void> {
    await this.asking.run(() => this.confirm());
  }

  protected onCancel(): void {
    void this.popovers.dismiss();
  }

  private async confirm(): Promise<void> {
    const isSure = await CoreHelper.alert('请再次确认是否自愿退票', true, '确定', '取消');
    const choice: RefundChoice | undefined = isSure ? { IsVoluntary: true } : undefined;
    void this.popovers.dismiss(choice);
  }
}
