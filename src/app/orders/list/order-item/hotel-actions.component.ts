import { Component, computed, inject, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { HotelView } from '../order-card-records';
import { OrderItemBase } from './order-item.base';

/** What the server lets the user do with a stay: it names the button itself. */
@Component({
  selector: 'app-hotel-actions',
  imports: [Ionic],
  template: `
    @let stay = hotel();
    @if (stay.isButton === false) {
      <span class="ui-sub">{{ stay.action }}</span>
    }
    @if (canCancel()) {
      <ion-button
        size="small"
        fill="outline"
        color="medium"
        (click)="card.onAbolishHotelOrder($event, stay)"
        >{{ card.texts.abolishStay }}</ion-button
      >
    }
    @if (stay.isButton) {
      @switch (stay.action) {
        @case ('短信验证码校验') {
          <ion-button size="small" fill="outline" (click)="card.onVerifySMSCode($event, stay)"
            >短信验证码校验</ion-button
          >
        }
        @case ('获取短信验证码') {
          <ion-button size="small" fill="outline" (click)="card.onGetVerifySMSCode($event, stay)"
            >获取短信验证码</ion-button
          >
        }
      }
    }
  `,
  host: { class: 'ui-actions' },
  styleUrl: './actions.css',
})
export class HotelActionsComponent {
  readonly hotel = input.required<HotelView>();

  protected readonly card = inject(OrderItemBase);
  /** The order can be cancelled, which is done stay by stay, or this one alone. */
  protected readonly canCancel = computed(() => {
    const { isButton, action, isEnded } = this.hotel();
    const isOffered = !this.card.isSkin && isButton && action === '取消';
    return isOffered || (this.card.order().canCancel && !isEnded);
  });
}
