import { computed, Directive } from '@angular/core';
import { amountText } from '~/core/helper/money';
import type { OrderInsuranceEntity, OrderTrainTicketEntity } from '~/core/records/orders';
import { hotelFeeRows } from '../base/company-fees';
import { approvalSections, contactSections, insuranceSections } from '../base/detail-sections';
import { orderValues, passengerValues } from '../base/detail-values';
import { type Fact, factsOf, type Section, section } from '../base/facts';
import { OrderDetailBase } from '../base/order-detail.base';
import { contactWordsEn, insuranceWordsEn } from '../english/english-texts';
import { priceSlides } from '../price-popover/price-slide';
import { insuredTrip, trainTicketValues, trainTripValues } from './train-values';
import { en, insuranceWords } from './train-words';

type Words = Readonly<Record<string, string>>;

/** One train order, whoever made it. */
@Directive()
export abstract class TrainDetailBase extends OrderDetailBase<OrderTrainTicketEntity> {
  protected readonly orderValues = computed(() => orderValues(this.orderDetail() ?? {}));
  protected override readonly status = computed(() => {
    const ticket = this.selectedTicket();
    if (!ticket) return '';
    const name = this.facts.passengerOf(ticket)?.Name;
    return `${name ? `(${name}) ` : ''}${this.stateOf(ticket, this.statusOf(ticket))}`;
  });

  /** How the screen calls a ticket's state. */
  protected statusOf({ StatusName = '' }: OrderTrainTicketEntity): string {
    return StatusName;
  }

  protected hasSeat({ Detail }: OrderTrainTicketEntity): boolean {
    return !!Detail;
  }

  protected insurancesOf(ticket: OrderTrainTicketEntity): OrderInsuranceEntity[] {
    return this.facts.insurancesOf(ticket);
  }

  /** The order's amount, which opens what each ticket costs. */
  protected amount(link: string, insured: string) {
    const trips = this.tabs().flatMap(({ OrderTrainTrips }) => OrderTrainTrips ?? []);
    const insurance = this.facts.insuranceAmount(trips);
    return {
      text: this.order()?.TotalAmount,
      isPrice: true,
      note: insurance ? `(${insured}${amountText(insurance)})` : '',
      link,
      open: () => void this.showPricePopover(),
    };
  }

  protected ticketSections(ticket: OrderTrainTicketEntity, words: Words): Section[] {
    const insurances = this.insurancesOf(ticket);
    const note = insurances.length ? '(含保险)' : '';
    const status = { label: '车票状态', text: this.statusOf(ticket), note };
    return [
      section('车次信息', ...this.ticketGroups(ticket, status, words, '退改签政策')),
      ...insuranceSections(insurances, '保险信息', insuranceWords, insuredTrip(ticket)),
    ];
  }

  protected passengerSections(
    ticket: OrderTrainTicketEntity,
    title: string,
    words: Words,
  ): Section[] {
    const passenger = this.facts.passengerOf(ticket);
    if (!passenger) return [];
    const values = { ...passengerValues(passenger), ...this.facts.costsOf(ticket) };
    return [section(title, factsOf(words, values))];
  }

  // The English slides

  protected orderSectionsEn(fees: Fact[] = hotelFeeRows(this.order(), 'Service fee:')): Section[] {
    const values = this.orderValues();
    const amount = this.amount('Payable details', 'insurance ');
    return [
      section('Order information', [
        ...factsOf(en.order, { ...values, amount }),
        ...fees,
        ...factsOf(en.paid, values),
      ]),
      ...approvalSections(this.approvals(), 'Approval record', en.approval),
    ];
  }

  protected ticketSlideEn(ticket: OrderTrainTicketEntity): Section[] {
    return [
      ...this.passengerSections(ticket, 'Passenger information', en.passenger),
      ...contactSections(this.order() ?? {}, 'Contacts', contactWordsEn),
      ...this.ticketSectionsEn(ticket, 'Train number information', en.ticket),
    ];
  }

  protected originalSectionsEn(ticket: OrderTrainTicketEntity): Section[] {
    return this.ticketSectionsEn(ticket, '', en.original);
  }

  private ticketSectionsEn(ticket: OrderTrainTicketEntity, title: string, words: Words): Section[] {
    const insurances = this.insurancesOf(ticket);
    const text = this.stateOf(ticket, this.statusOf(ticket));
    const status = { label: 'Ticket status', text, note: insurances.length ? '(Insured)' : '' };
    return [
      section(title, ...this.ticketGroups(ticket, status, words, 'Refund and change policy')),
      ...insuranceSections(insurances, 'Insurance', insuranceWordsEn, insuredTrip(ticket, 10)),
    ];
  }

  /** One list for each trip; the ticket's state stands first, its rules last. */
  private ticketGroups(
    ticket: OrderTrainTicketEntity,
    status: Fact,
    words: Words,
    rules: string,
  ): Fact[][] {
    const values = trainTicketValues(ticket, this.hasSeat(ticket));
    const [first = [], ...others] = (ticket.OrderTrainTrips ?? []).map((trip) =>
      factsOf(words, { ...values, ...trainTripValues(trip) }),
    );
    return [[status, ...first], ...others, factsOf({ rules }, values)].filter(
      ({ length }) => length,
    );
  }

  private async showPricePopover(): Promise<void> {
    const order = this.order();
    const tickets = this.selectedFirst(order?.OrderTrainTickets).map((ticket) => ({
      ...ticket,
      StatusName: this.statusOf(ticket),
    }));
    if (order) await this.showPrices(priceSlides(order, tickets));
  }
}
