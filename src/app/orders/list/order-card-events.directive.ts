import { Directive, inject, input } from '@angular/core';
import { OrderItemBase } from './order-item/order-item.base';
import type { OrderListBase } from './order-list.base';

/** Hands what an order's card asks for to the list that shows it. */
@Directive({ selector: '[appCardOf]' })
export class OrderCardEventsDirective {
  readonly appCardOf = input.required<OrderListBase>();

  constructor() {
    const card = inject(OrderItemBase);
    const list = this.appCardOf;
    card.payaction.subscribe((order) => void list().onPay(order));
    card.refundTrainTicket.subscribe((orderId) => void list().lists.renew(orderId));
    card.refundFlightTicket.subscribe((refund) => void list().onRefundFlightTicket(refund));
    card.abolishOrder.subscribe((order) => void list().onAbolishOrder(order));
    card.abolishTicket.subscribe((ticket) => void list().onAbolishTicket(ticket));
    card.abolishHotelOrder.subscribe((stay) => void list().abolishHotelOrder(stay));
    card.exchangingTrain.subscribe((isLeaving) => list().isGoDetail.set(isLeaving));
    card.exchangeFlightTicket.subscribe((ticket) => void list().onExchangeFlightTicket(ticket));
    card.openChange.subscribe((id) => list().goToDetailPage(id, list().orderKind()));
    card.verifySMSCode.subscribe((stay) => void list().onVerifySMSCode(stay));
    card.getVerifySMSCode.subscribe((stay) => void list().onGetVerifySMSCode(stay));
  }
}
