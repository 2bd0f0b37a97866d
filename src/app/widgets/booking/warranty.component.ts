import { Component, computed, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { leadTo } from './point-to-field';

/**
 * What the user has to read before a hotel order goes out, in a popover. Closes with "checked" once he
 * says that he has.
 */
@Component({
  selector: 'app-warranty',
  imports: [FormsModule, Ionic],
  template: `
    <h2 class="ui-title">温馨提示</h2>
    <p>{{ title() }}</p>
    @if (!isAbroad()) {
      <p>
        预订提示：您的订单需等酒店或供应商确认后才能生效，确认结果以短信或本应用显示的订单状态为准，请在订单预订成功后再至酒店前台办理入住。在线支付说明：本产品为向酒店或供应商申请的特殊价格，无法确保预订成功，完成支付后若预订不成功，房费将原路退还至付款账户中。
      </p>
    }
    <div #agreement>
      <ion-checkbox
        label-placement="end"
        justify="start"
        errorText="请先阅读并勾选"
        [class.ion-invalid]="isMissed()"
        [class.ion-touched]="isMissed()"
        [(ngModel)]="checked"
        >我已阅读以上温馨提示</ion-checkbox
      >
      @if (isShowCreditCard() && !isAbroad()) {
        <button type="button" class="ui-link" (click)="onAgreement()">及信用卡担保协议</button>
      }
    </div>
    <ion-button expand="block" (click)="onanimation()">确定</ion-button>
  `,
  styles: `
    :host {
      display: block;
      max-height: 80vh;
      overflow-y: auto;
      padding: var(--app-space-16);
      font-size: var(--app-text-m);
    }
    h2 {
      justify-content: center;
      margin-bottom: var(--app-space-8);
    }
    p {
      margin: 0 0 var(--app-space-8);
      color: var(--ion-color-medium);
      white-space: pre-line;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      margin-bottom: var(--app-space-8);
    }
    ion-button {
      position: sticky;
      bottom: 0;
    }
    ion-checkbox,
    button {
      display: inline-flex;
      align-items: center;
      min-height: var(--app-tap);
    }
  `,
})
export class WarrantyComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly agreement = viewChild.required<ElementRef<HTMLElement>>('agreement');

  /** The rules of the room. */
  readonly title = input('');
  /** The arrival is guaranteed with a credit card. */
  readonly isShowCreditCard = input(false);
  readonly isAbroad = input(false);

  protected readonly checked = signal(false);
  private readonly isTried = signal(false);
  protected readonly isMissed = computed(() => this.isTried() && !this.checked());

  protected onanimation(): void {
    this.isTried.set(true);
    if (this.checked()) void this.element.closest('ion-popover')?.dismiss('checked');
    else leadTo(this.agreement().nativeElement);
  }

  protected onAgreement(): void {
    void CoreHelper.alert(
      '您提供的信用卡仅用于担保本次入住。未按约定时间到店且未在规定时间前取消的，酒店可按预订规则从该卡扣取担保金额。',
      false,
      undefined,
      '',
      '信用卡担保协议',
    );
  }
}
