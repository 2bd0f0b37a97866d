import { computed, Directive } from '@angular/core';
import { amountText } from '~/core/helper/money';
import type { OrderFlightTicketEntity } from '~/core/records/orders';
import { contactValues, orderValues, passengerValues } from '../base/detail-values';
import { type Fact, factsOf, type Section, section } from '../base/facts';
import { OrderDetailBase } from '../base/order-detail.base';
import { flightFacts, flightTicketValues } from './flight-values';

const tripWords = { shared: '共享', plane: '机型' };
const ticketWords = { number: '票号', status: '机票状态', rules: '退改签政策' };
const contactWords = { name: '姓名', email: '邮箱', phone: '电话', type: '机票类型' };

/** One flight order, whoever made it. */
@Directive()
export abstract class FlightDetailBase extends OrderDetailBase<OrderFlightTicketEntity> {
  protected readonly orderValues = computed(() => orderValues(this.orderDetail() ?? {}));
  private readonly insuranceAmount = computed(() => {
    const tickets = this.order()?.OrderFlightTickets ?? [];
    return this.facts.insuranceAmount(
      tickets.flatMap(({ OrderFlightTrips }) => OrderFlightTrips ?? []),
    );
  });

  protected abstract showPricePopover(): Promise<void>;

  /** The order's amount, which opens what it is made of. */
  protected amount(link: string, insured: string) {
    const insurance = this.insuranceAmount();
    return {
      text: this.order()?.TotalAmount,
      isPrice: true,
      note: insurance ? `(${insured}${amountText(insurance)})` : '',
      link,
      open: () => void this.showPricePopover(),
    };
  }

  /** The flights, then the ticket's own rows; repeated, they stand under each flight. */
  protected flightSection(ticket: OrderFlightTicketEntity, isRepeated: boolean): Section {
    const flights = ticket.OrderFlightTrips ?? [];
    const isInsured = !!this.facts.insurancesOf(ticket).length;
    const rows = factsOf(ticketWords, flightTicketValues(ticket, isInsured ? '(含保险)' : ''));
    const isConnection = !isRepeated && flights.length > 1;
    const groups = flights
      .slice(0, isRepeated ? undefined : 1)
      .map((trip): Fact[] => [
        { label: '', text: flightFacts(trip, tripWords, isConnection), isQuiet: true },
        ...rows,
      ]);
    return { ...section('航班信息', ...groups), flights, isConnection };
  }

  protected passengerSections(
    ticket: OrderFlightTicketEntity,
    title: string,
    words: Readonly<Record<string, string>>,
  ): Section[] {
    const passenger = this.facts.passengerOf(ticket);
    if (!passenger) return [];
    const values = { ...passengerValues(passenger), ...this.facts.costsOf(ticket) };
    return [section(title, factsOf(words, values))];
  }

  /** The second contact's name tells the kind of the ticket. */
  protected contactSections(): Section[] {
    const [first, second] = this.order()?.OrderLinkmans ?? [];
    if (!first) return [];
    const values = { ...contactValues(first), type: second?.Name };
    return [section('联系人信息', factsOf(contactWords, values))];
  }
}
