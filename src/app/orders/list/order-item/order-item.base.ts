import { Directive, inject, injectAsync, input, output, type Type } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { RefundInfo } from '~/core/orders/order-actions';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { stillHere } from '~/core/screen/still-here';
import type { TmcTrainService } from '~/train/tmc-train.service';
import type {
  AbolishHotelEvent,
  AbolishOrderEvent,
  ExchangeFlightEvent,
  HotelEvent,
  RefundFlightEvent,
} from '../order-events';
import type {
  FlightTicketView,
  FlightTripView,
  HotelView,
  OrderView,
  TrainTicketView,
} from '../order-card-records';
import { RefundFlightTicketTipComponent } from '../refund-flight-ticket-tip/refund-flight-ticket-tip.component';
import type { RefundChoice, RefundTip } from '../refund-flight-ticket-tip/refund-tip.directive';

/**
 * The card of an order. Its buttons ask the user first and then tell the list, which talks to the
 * server. No tap on them reaches the row around the card, which opens the order.
 */
@Directive()
export abstract class OrderItemBase {
  readonly order = input.required<OrderView>();

  readonly payaction = output<OrderView>();
  readonly abolishOrder = output<AbolishOrderEvent>();
  readonly abolishTicket = output<AbolishOrderEvent>();
  readonly abolishHotelOrder = output<AbolishHotelEvent>();
  readonly refundFlightTicket = output<RefundFlightEvent>();
  /** The number of its order. */
  readonly refundTrainTicket = output<string>();
  /** The search for another train is about to open; false once that has ended, either way. */
  readonly exchangingTrain = output<boolean>();
  readonly exchangeFlightTicket = output<ExchangeFlightEvent>();
  /** The number of the order that changes a ticket, which is to be looked at. */
  readonly openChange = output<string>();
  readonly verifySMSCode = output<HotelEvent>();
  readonly getVerifySMSCode = output<HotelEvent>();

  /** Refunds and changes train tickets. */
  protected readonly trains: () => Promise<Pick<TmcTrainService, 'refund' | 'onExchange'>> =
    injectAsync(() =>
      import('~/train/tmc-train.service').then(({ TmcTrainService }) => TmcTrainService),
    );
  protected readonly orders: () => Promise<Pick<OrderServiceBase, 'openMatters'>> = injectAsync(
    () => import('~/core/orders/order.service').then(({ OrderService }) => OrderService),
  );
  /** Asks whether a flight ticket is to be refunded. */
  protected readonly refundTip: Type<RefundTip> = RefundFlightTicketTipComponent;
  private readonly langService = inject(LangService);
  private readonly overlays = inject(Overlays);
  private readonly question = new SingleRun();

  /** The product's own look: labels without colons, and more that can be done with a ticket. */
  readonly isSkin: boolean = false;
  readonly texts = {
    refund: '退票',
    refundAsked: '退票申请中',
    exchange: '改签',
    exchangeAsked: '改签申请中',
    abolish: '取消客票',
    abolishStay: '取消',
  };
  /** What the refund of a flight ticket costs, for looks that tell it. */
  protected readonly refundFees?: (ticketId: string) => Promise<RefundInfo>;

  /** Of several rooms each names its own guest. */
  guestsOf({ passenger }: HotelView): string {
    const { hotels, passengers } = this.order();
    const separator = this.langService.isEn ? ', ' : '、';
    return (hotels.length > 1 && passenger) || passengers.join(separator);
  }

  onPay(event: Event): void {
    event.stopPropagation();
    this.payaction.emit(this.order());
  }

  onAbolishFlightOrder(event: Event): Promise<void> {
    return this.confirmed(event, this.cancelOrderTip(), () =>
      this.abolishOrder.emit({ ...this.named(), tag: 'flight', ticketId: '' }),
    );
  }

  onAbolishTrainOrder(event: Event): Promise<void> {
    return this.confirmed(event, this.cancelOrderTip(), () =>
      this.abolishOrder.emit({ ...this.named(), tag: 'train', ticketId: '' }),
    );
  }

  onAbolishFlightTicket(event: Event, { id: ticketId }: FlightTicketView): Promise<void> {
    return this.confirmed(event, this.cancelTicketTip(), () =>
      this.abolishTicket.emit({ ...this.named(), tag: 'flight', ticketId }),
    );
  }

  onAbolishTrainTicket(event: Event, { id: ticketId }: TrainTicketView): Promise<void> {
    return this.confirmed(event, this.cancelTicketTip(), () =>
      this.abolishTicket.emit({ ...this.named(), tag: 'train', ticketId }),
    );
  }

  /** Of several rooms only this one is given up. */
  onAbolishHotelOrder(event: Event, stay: HotelView): Promise<void> {
    const { id: orderHotelId } = stay;
    const isOnly = this.order().hotels.length === 1;
    return this.confirmed(
      event,
      isOnly ? '确定取消订单?' : this.cancelRoomTip(this.roomOf(stay)),
      () => this.abolishHotelOrder.emit({ ...this.named(), orderHotelId }),
      ['确定', '取消'],
    );
  }

  onVerifySMSCode(event: Event, orderHotel: HotelView): void {
    event.stopPropagation();
    this.verifySMSCode.emit({ ...this.named(), orderHotel });
  }

  onGetVerifySMSCode(event: Event, orderHotel: HotelView): void {
    event.stopPropagation();
    this.getVerifySMSCode.emit({ ...this.named(), orderHotel });
  }

  onExchangeFlightTicket(
    event: Event,
    { id: ticketId }: FlightTicketView,
    trip: FlightTripView,
  ): Promise<void> {
    return this.askFor(event, ticketId, async () =>
      this.exchangeFlightTicket.emit({ ...this.named(), ticketId, trip }),
    );
  }

  onRefundFlightTicket(event: Event, ticket: FlightTicketView): Promise<void> {
    const { id: ticketId } = ticket;
    return this.askFor(event, ticketId, async (isHere) => {
      const fees = await this.refundFees?.(ticketId);
      if (!isHere()) return;
      const choice = await this.overlays.popover<RefundTip, RefundChoice>(this.refundTip, {
        ticket,
        fees,
      });
      if (choice) this.refundFlightTicket.emit({ ...choice, ...this.named(), ticketId });
    });
  }

  onRefundTrainTicket(event: Event, { id }: TrainTicketView): Promise<void> {
    return this.askFor(event, id, async (isHere) => {
      const trains = await this.trains();
      if (isHere() && (await trains.refund(id))) this.refundTrainTicket.emit(this.order().id);
    });
  }

  onExchangeTrainTicket(event: Event, { id, record }: TrainTicketView): Promise<void> {
    return this.askFor(event, id, async (isHere) => {
      const trains = await this.trains();
      if (!isHere()) return;
      this.exchangingTrain.emit(true);
      await trains.onExchange(record);
      this.exchangingTrain.emit(false);
    });
  }

  /** How long a refund takes. */
  onHelp(event: Event): void {
    event.stopPropagation();
    void CoreHelper.alert(
      this.langService.isEn
        ? 'It takes 3-15 days for refund and 7-10 days for refund'
        : '退票操作需3-15个工作日，退款操作需7-10个工作日',
    );
  }

  /** Cancels once the user has agreed. */
  protected confirmed(
    event: Event,
    question: string,
    act: () => void,
    [ok, cancel] = [LanguageHelper.getConfirmTip(), LanguageHelper.getCancelTip()],
  ): Promise<void> {
    const isHere = stillHere();
    return this.ask(event, async () => {
      const { openMatters } = await this.orders();
      const { id, isPaidUp } = this.order();
      const text = await openMatters.cancelQuestion(id, isPaidUp, question);
      if (isHere() && (await CoreHelper.alert(text, true, ok, cancel))) act();
    });
  }

  /** The same about a ticket, unless a change of it is open: that one comes first. */
  private askFor(
    event: Event,
    ticketId: string,
    question: (isHere: () => boolean) => Promise<void>,
  ): Promise<void> {
    const isHere = stillHere();
    return this.ask(event, async () => {
      const { order, text } = (await (await this.orders()).openMatters.changeOf(ticketId)) ?? {};
      if (!isHere()) return;
      if (!order) {
        if (!text || (await CoreHelper.ask(text))) await question(isHere);
      } else if (await CoreHelper.alert(text, true, '查看订单', LanguageHelper.getCancelTip()))
        this.openChange.emit(order.Id!);
    });
  }

  /** One question at a time, however often its button is tapped. */
  private async ask(event: Event, question: () => Promise<void>): Promise<void> {
    event.stopPropagation();
    await this.question.run(() =>
      question().catch((failure: unknown) => void CoreHelper.alert(failure)),
    );
  }

  protected named(): { orderId: string } {
    return { orderId: this.order().id };
  }

  /** How a question names a room. */
  protected roomOf({ room, passenger }: HotelView): string {
    return [room, passenger].filter(Boolean).join(' ');
  }

  protected cancelOrderTip(): string {
    return this.langService.isCn ? '确定取消订单?' : 'Confirm order cancellation';
  }

  private cancelRoomTip(room: string): string {
    return this.langService.isCn ? `确定只取消“${room}”?` : `Cancel only “${room}”?`;
  }

  protected cancelTicketTip(): string {
    return this.langService.isCn ? '确定取消?' : 'Confirm order cancellation';
  }
}
