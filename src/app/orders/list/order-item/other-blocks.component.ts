import { Component, inject } from '@angular/core';
import { addIcons } from 'ionicons';
import { gift, receipt } from 'ionicons/icons';
import { OrderBlockComponent } from './order-block.component';
import { OrderItemBase } from './order-item.base';

addIcons({ gift, receipt });

/** Rental cars, whatever else was bought, and orders of which only the head is known. */
@Component({
  selector: 'app-other-blocks',
  imports: [OrderBlockComponent],
  template: `
    @let order = card.order();
    @if (order.isRental) {
      <app-order-block
        icon="car-sport"
        colon=" "
        [hasAmountLabel]="true"
        (abolish)="card.onAbolishFlightOrder($event)"
      >
        @for (car of order.rentalCars; track $index) {
          <h3>
            <span>{{ car.name }}</span>
          </h3>
          <p>
            <span
              >租车时间
              <b class="ui-num">{{ car.from }}{{ car.from && car.to && '至' }}{{ car.to }}</b></span
            >
            @if (order.passengers.length) {
              <span
                >租客姓名 <b>{{ order.passengers[0] }}</b></span
              >
            }
          </p>
        }
      </app-order-block>
    }
    @if (order.product !== undefined) {
      <app-order-block
        icon="gift"
        colon=" "
        [hasAmountLabel]="true"
        (abolish)="card.onAbolishFlightOrder($event)"
      >
        <p>
          <span
            >时间 <b class="ui-num">{{ order.orderedAt }}</b></span
          >
        </p>
        <p>
          <span
            >名称 <b>{{ order.product }}</b></span
          >
        </p>
      </app-order-block>
    }
    @if (order.isHeadOnly) {
      <app-order-block icon="receipt" isKept colon=" " [hasAmountLabel]="true" />
    }
  `,
})
export class OtherBlocksComponent {
  protected readonly card = inject(OrderItemBase);
}
