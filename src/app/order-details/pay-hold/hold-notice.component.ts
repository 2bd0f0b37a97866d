/*
 * Shows a banner with the time left to pay, in Chinese or English by the user's language. The time
 * arrives as ready text from the parent; the component itself counts nothing down.
 */
import { Component, inject, input } from '@angular/core';
import { LangService } from '~/core/language/lang.service';

/** Tells how long the order is held for who has not paid yet. */
@Component({
  selector: 'app-hold-notice',
  template: `
    @let time = payHoldTime();
    @if (isEn) {
      This order closes in <b class="ui-num notranslate">{{ inEnglish(time) }}</b>. If you want to
      travel, please submit it soon.
    } @else {
      订单将在<b class="ui-num">{{ time }}</b
      >后关闭，如需出行，请尽快提交
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      margin: 0 12px 8px;
      padding: 8px 12px;
      border-radius: var(--app-radius-m);
      color: var(--ion-color-danger);
      background:
        linear-gradient(
          rgba(var(--ion-color-danger-rgb), 0.1),
          rgba(var(--ion-color-danger-rgb), 0.1)
        ),
        var(--ion-background-color);
      font-size: var(--app-text-s);
    }
  `,
})
export class HoldNoticeComponent {
  readonly payHoldTime = input.required<string>();

  protected readonly isEn = inject(LangService).isEn;
  /**
   * The time comes with Chinese units, so 29分05秒 becomes 29 min 05 s. Each unit is replaced only
   * where it first occurs.
   */
  protected readonly inEnglish = (time: string) => time.replace('分', ' min ').replace('秒', ' s');
}
