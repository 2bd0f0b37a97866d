import { computed, Directive, effect, inject, signal } from '@angular/core';
import type { TmcEntity } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { serverTime } from '~/core/helper/dates';
import { add } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import { LangService } from '~/core/language/lang.service';
import { getTotalAmount, insuranceAmount } from '~/core/orders/order-rules';
import { Overlays } from '~/core/overlays';
import { IdNumberHelper } from '~/core/records/id-number';
import {
  OrderFlightTicketStatusType as TicketStatus,
  OrderFlightTripStatusType,
  OrderTravelPayType,
} from '~/core/records/order-enums';
import type {
  OrderEntity,
  OrderFlightTicketEntity,
  OrderFlightTripEntity,
  OrderInsuranceEntity,
  OrderItemEntity,
  OrderPassengerEntity,
} from '~/core/records/orders';
import { OrderService } from '~/core/orders/order.service';
import { approvals } from '../base/approvals';
import { type JourneyCosts, journeyCosts } from '../base/journey-costs';
import { OrderDetailBase } from '../base/order-detail.base';
import { replacedTickets } from '../base/replaced-tickets';
import {
  OrderItemPricePopoverComponent,
  OrderItemPricePopoverEnComponent,
} from '../price-popover/order-item-price-popover.component';
import { priceSlides } from '../price-popover/price-slide';

const changed = [
  TicketStatus.BookExchanging,
  TicketStatus.BookExchanged,
  TicketStatus.Exchanging,
  TicketStatus.Exchanged,
  TicketStatus.ChangeTicket,
  TicketStatus.ExchangeUsed,
  TicketStatus.ExchangeAbolishing,
];
const refunded = [TicketStatus.Refunding, TicketStatus.Refunded];

/** One flight order of a company user, in every look. */
@Directive()
export abstract class TmcOrderFlightDetailPageBase extends OrderDetailBase<OrderFlightTicketEntity> {
  private readonly tmcService = inject(TmcService);
  private readonly corporateOrders = inject(OrderService);
  private readonly langService = inject(LangService);
  private readonly overlays = inject(Overlays);

  protected readonly tmc = signal<TmcEntity | null>(null);
  protected readonly tickets = computed(() => this.order()?.OrderFlightTickets ?? []);
  protected readonly isShowPay = computed(() =>
    this.tickets().some(({ StatusName }) => StatusName?.includes('预订成功')),
  );
  /** The user himself pays. */
  protected readonly isPersonPay = computed(() => {
    const { TravelPayType } = readVariables(this.order()?.Variables);
    return Number(TravelPayType) === OrderTravelPayType.Person;
  });
  protected readonly insuranceAmount = computed(() => {
    const trips = this.tickets().flatMap(({ OrderFlightTrips }) => OrderFlightTrips ?? []);
    return insuranceAmount(this.order() ?? {}, trips);
  });
  /** What the order costs as far as the company lets its staff see it. */
  readonly orderTotalAmount = computed(() =>
    Number(this.corporateOrders.getOrderTotalAmount(this.order(), this.tmc())),
  );
  protected readonly insertDateTime = computed(() => serverTime(this.order()?.InsertTime));
  protected readonly approvals = computed(() => approvals(this.orderDetail()?.Histories));
  /** The tickets that each one replaced, the nearest first. */
  private readonly tikectId2OriginalTickets = computed(
    () => new Map(this.tickets().map((one) => [one.Id, replacedTickets(one, this.tickets())])),
  );

  constructor() {
    super();
    effect(() => {
      if (this.order() && !this.tmc()) void this.loadTmc();
    });
  }

  protected originalTicketsOf({ Id }: OrderFlightTicketEntity): readonly OrderFlightTicketEntity[] {
    return this.tikectId2OriginalTickets().get(Id) ?? [];
  }

  /** A change has replaced it. */
  protected isOriginalTicket(id?: string): boolean {
    return [...this.tikectId2OriginalTickets().values()].flat().some(({ Id }) => Id === id);
  }

  protected getTicketPassenger({
    Passenger,
  }: OrderFlightTicketEntity): OrderPassengerEntity | undefined {
    const passenger = this.order()?.OrderPassengers?.find(({ Id }) => Id === Passenger?.Id);
    return (
      passenger && {
        ...passenger,
        HideCredentialsNumber:
          passenger.HideCredentialsNumber ||
          IdNumberHelper.getHideNumber(passenger.CredentialsNumber),
      }
    );
  }

  protected getPassengerCostOrgInfo({ Key }: OrderFlightTicketEntity): JourneyCosts {
    return journeyCosts(this.order() ?? {}, Key);
  }

  protected getTicketOrderInsurances({ Key }: OrderFlightTicketEntity): OrderInsuranceEntity[] {
    return this.order()?.OrderInsurances?.filter(({ TravelKey }) => TravelKey === Key) ?? [];
  }

  /** The numbers that the customer's own systems know the ticket's traveller by. */
  protected getOrderNumbers(ticket: OrderFlightTicketEntity): string {
    const key = this.getTicketPassenger(ticket)?.Key;
    return (this.order()?.OrderNumbers ?? [])
      .filter(({ Tag, Key }) => Tag === 'TmcOutNumber' && Key === key)
      .map(({ Name, Number }) => `${Name}:${Number}`)
      .join(' ');
  }

  protected getHotelServiceFee(key?: string): number {
    const fees = this.order()?.OrderItems?.filter(
      ({ Key, Tag }) => Key === key && Tag?.includes('Fee'),
    );
    return add(...(fees ?? []).map(({ Amount }) => Amount));
  }

  /** The sum of a field over the money lines with this tag, or over all of them. */
  getOrderItemsSum(tag = '', field: keyof OrderItemEntity = 'Amount'): number {
    const items = this.order()?.OrderItems?.filter(({ Tag }) => !tag || Tag === tag) ?? [];
    return add(...items.map((item) => Number(item[field] ?? 0)));
  }

  /** What the order's part with this key costs. */
  getTotalAmount(order?: OrderEntity, key?: string): number {
    const tmc = this.tmc();
    return order && tmc ? getTotalAmount(order, key, tmc.IsShowServiceFee !== false) : 0;
  }

  /** The insurance that covers a flight. */
  getInsuranceTravel({ Key }: OrderFlightTripEntity): OrderInsuranceEntity | undefined {
    return this.order()?.OrderInsurances?.find(({ AdditionKey }) => AdditionKey === Key);
  }

  /** The ticket is being changed, or has been. */
  isShowExchange({ Status }: OrderFlightTicketEntity): boolean {
    return changed.includes(Number(Status));
  }

  /** The ticket is being refunded, or has been. */
  isTicketCanRefund({ Status }: OrderFlightTicketEntity): boolean {
    return refunded.includes(Number(Status));
  }

  /** One of the flights has been changed. */
  hasOriginalFlightTrip(): boolean {
    return this.tickets().some(({ OrderFlightTrips = [] }) =>
      OrderFlightTrips.some(({ Status }) => Number(Status) === OrderFlightTripStatusType.Exchange),
    );
  }

  protected hasStop({ IsStop, StopCities }: OrderFlightTripEntity): boolean {
    return !!(IsStop || StopCities);
  }

  /** Whoever pays himself sees all fees, and so does an agent: his lines make up the order's amount. */
  protected async showPricePopover(): Promise<void> {
    const order = this.order();
    const tmc = this.tmc() ?? (await this.loadTmc());
    if (!order || !tmc) return;
    const isOwnMoney = Number(order.TravelPayType) === OrderTravelPayType.Person;
    const isShowFees = isOwnMoney || this.tmcService.isAgent || tmc.IsShowServiceFee;
    const items = (order.OrderItems ?? []).filter(({ Tag }) => isShowFees || !Tag?.endsWith('Fee'));
    const slides = priceSlides(order, items, order.OrderFlightTickets);
    await this.overlays.popover(
      this.langService.isCn ? OrderItemPricePopoverComponent : OrderItemPricePopoverEnComponent,
      { slides },
      { cssClass: 'ui-dialog' },
    );
  }

  private async loadTmc(): Promise<TmcEntity | null> {
    this.tmc.set(await this.tmcService.getTmc().catch(() => null));
    return this.tmc();
  }
}
