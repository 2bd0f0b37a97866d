import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, forwardRef, injectAsync } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { namingAll } from '~/core/orders/open-matters';
import { HotelPaymentType, OrderStatusType } from '~/core/records/order-enums';
import type { FlightTicketView, HotelView } from '~/orders/list/order-card-records';
import { OrderItemBase } from '~/orders/list/order-item/order-item.base';
import { TicketActionsComponent } from '~/orders/list/order-item/ticket-actions.component';
import { PublicCarItemComponent } from './public-car-item.component';
import { PublicRefundFlightTicketTipComponent } from './public-refund-flight-ticket-tip.component';

/** Changed by the hotline alone. */
const hotlineCarrier = 'CZ';

/** While a train ticket is in one of them the order cannot be paid. */
const busyStates = ['预订中', '废除中'];

/** An order of an individual user as rows of labels and values, one block for each journey and stay. */
@Component({
  selector: 'app-order-item',
  imports: [AmountPipe, Ionic, NgTemplateOutlet, PublicCarItemComponent, TicketActionsComponent],
  templateUrl: './public-order-item.component.html',
  styleUrl: './public-order-item.component.css',
  providers: [{ provide: OrderItemBase, useExisting: forwardRef(() => PublicOrderItemComponent) }],
  host: { '[class.is-cancelled]': 'isCancelled()' },
})
export class PublicOrderItemComponent extends OrderItemBase {
  protected override readonly trains = injectAsync(() =>
    import('~/train/public-train.service').then(({ PublicTrainService }) => PublicTrainService),
  );
  protected override readonly orders = injectAsync(() =>
    import('~/core/orders/public-order.service').then(
      ({ PublicOrderService }) => PublicOrderService,
    ),
  );
  protected override readonly refundTip = PublicRefundFlightTicketTipComponent;
  override readonly texts = {
    refund: '退票',
    refundAsked: '退票申请中',
    exchange: '改签',
    exchangeAsked: '改签申请中',
    abolish: '取消',
    abolishStay: '取消',
  };

  protected readonly isCancelled = computed(
    () => this.order().statusName === OrderStatusType.Cancel,
  );
  protected readonly insuredText = computed(() => (this.order().isInsured ? '(含保险)' : ''));
  protected readonly isTrainBusy = computed(() => busyStates.includes(this.order().trainStatus));

  protected paymentText({ payment }: HotelView): string {
    if (payment === HotelPaymentType.SelfPay) return '(到店付)';
    return payment === HotelPaymentType.Prepay ? '(预付)' : '';
  }

  protected override cancelTicketTip(): string {
    return '确定取消?';
  }

  /** Cancels the whole order, not one of its stays: with several the question names each. */
  protected onAbolishStays(event: Event): Promise<void> {
    const rooms = this.order().hotels.filter(({ isEnded }) => !isEnded);
    const names = rooms.map((stay) => this.roomOf(stay));
    return this.confirmed(event, namingAll(this.cancelOrderTip(), names), () =>
      this.abolishHotelOrder.emit({ ...this.named(), orderHotelId: '' }),
    );
  }

  /** Some changes are made by people only. */
  protected onExchange(event: Event, ticket: FlightTicketView): void {
    const [trip, ...others] = ticket.trips;
    if (trip && !others.length && trip.carrier !== hotlineCarrier)
      return void this.onExchangeFlightTicket(event, ticket, trip);
    event.stopPropagation();
    void CoreHelper.alert(`请联系客服：${CoreHelper.CONFIG.hotline}`);
  }
}
