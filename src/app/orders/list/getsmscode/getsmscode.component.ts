import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { OrderService } from '~/core/orders/order.service';

export interface SmsCode {
  mobile: string;
  smsCode: string;
}

/** Has the code of a hotel order sent to a phone; dismissed with the number and the typed code. */
@Component({
  selector: 'app-getsmscode',
  imports: [Ionic, FormsModule],
  template: `
    <h2 hidden>短信验证码</h2>
    <ion-item class="ui-row">
      <span>手机号</span>
      <ion-input aria-label="手机号" type="tel" placeholder="请输入手机号" [(ngModel)]="mobile" />
      <ion-button slot="end" fill="clear" [disabled]="sending.running()" (click)="onGetSmsCode()"
        >获取验证码</ion-button
      >
    </ion-item>
    <ion-item class="ui-row" lines="none">
      <span>验证码</span>
      <ion-input
        aria-label="验证码"
        type="tel"
        placeholder="请输入短信验证码"
        [(ngModel)]="smsCode"
      />
    </ion-item>
    <div class="ui-pair">
      <ion-button fill="outline" color="medium" (click)="onCancel()">取消</ion-button>
      <ion-button (click)="onOk()">确定</ion-button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
    }
    /* A whole mobile number fits beside the button. */
    .ui-row {
      --padding-start: 0;
      --inner-padding-end: 0;
    }
    .ui-row > span {
      min-width: 0;
      width: auto;
      white-space: nowrap;
    }
    .ui-row ion-button {
      --padding-start: 0;
      --padding-end: 0;
      margin: 0 0 0 var(--app-space-8);
    }
  `,
})
export class GetSmsCodeComponent {
  readonly orderHotelId = input.required<string>();

  private readonly orderService = inject(OrderService);
  private readonly popovers = inject(PopoverController);

  protected readonly mobile = signal('');
  protected readonly smsCode = signal('');
  protected readonly sending = new SingleRun();

  protected async onGetSmsCode(): Promise<void> {
    const [OrderHotelId, Mobile] = [this.orderHotelId(), this.mobile().trim()];
    if (!Mobile) return void CoreHelper.alert('请输入手机号');
    const answer = await this.sending.run(() =>
      this.orderService
        .onGetVerifySMSCode({ OrderHotelId, Mobile })
        .catch((refusal: unknown) => refusal),
    );
    await CoreHelper.alert(answer);
  }

  protected onOk(): void {
    const typed: SmsCode = { mobile: this.mobile().trim(), smsCode: this.smsCode().trim() };
    if (typed.smsCode) void this.popovers.dismiss(typed);
    else void CoreHelper.alert('请输入验证码');
  }

  protected onCancel(): void {
    void this.popovers.dismiss();
  }
}
