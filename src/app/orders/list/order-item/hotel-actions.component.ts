import { Component, inject, input } from '@angular/core';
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
    } @else if (stay.isButton) {
      @switch (stay.action) {
        @case ('取消') {
          @if (!card.isSkin) {
            <ion-button
              size="small"
              fill="outline"
              color="medium"
              (click)="card.onAbolishHotelOrder($event, stay)"
              >取消</ion-button
            >
          }
        }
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
})
export class HotelActionsComponent {
  readonly hotel = input.required<HotelView>();

  protected readonly card = inject(OrderItemBase);
}
