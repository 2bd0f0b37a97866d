import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { car } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { CarItem } from '~/orders/list/order-item/car-item.directive';

addIcons({ car });

@Component({
  selector: 'app-car-item-df',
  imports: [AmountPipe, Ionic],
  template: `
    @let ride = order();
    @for (car of ride.cars; track $index) {
      <div class="ui-card">
        <header class="ui-sub">
          订单编号 <b class="ui-num">{{ ride.id }}</b>
        </header>
        <h3>
          <ion-icon name="car" aria-hidden="true" />
          <span>{{ car.from }}</span>—<span>{{ car.to }}</span>
        </h3>
        <dl class="ui-kv">
          @if (car.startsAt) {
            <dt>用车时间</dt>
            <dd class="ui-num">{{ car.startsAt }}</dd>
          }
          <dt>旅客姓名</dt>
          <dd class="notranslate">{{ car.passenger }}</dd>
          <dt>金额</dt>
          <dd class="ui-price"><small>￥</small>{{ car.amount | amount }}</dd>
        </dl>
      </div>
    }
  `,
  styles: `
    header {
      padding-bottom: 8px;
      border-bottom: 1px solid var(--ion-border-color);
      user-select: text;
    }
    h3 {
      display: flex;
      align-items: center;
      gap: 6px;
      margin: 8px 0 0;
      font-size: var(--app-text-l);
      font-weight: 600;
    }
    h3 ion-icon {
      flex: none;
      color: var(--ion-color-secondary);
    }
  `,
})
export class CarItemDfComponent extends CarItem {}
