import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import {
  type IndividualForm,
  IndividualProduct,
  type TicketChange,
} from '~/booking/individual/individual-product';
import type { OrderFault } from '~/booking/individual/order-contact';
import { ticketChange } from '~/booking/individual/ticket-change';
import { requestCopy } from '~/core/api/request-copy';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { add, isAmount } from '~/core/helper/money';
import type { Lapse } from '~/core/orders/lapse';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import { ProductItemType } from '~/core/records/enums';
import type { FlightExchangeInfo } from '~/core/records/flights';
import { returnLeavesTooEarly } from '~/flight-cabins/fare-booking/return-too-early';
import { pricesOld } from '~/flight/booking/flight-lists.base';
import { FlightFareType } from '~/flight/model/flight-records';
import type { IndividualFlightOffers } from '~/flight/model/individual-booking';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { PublicFlightService } from '~/flight/public-flight.service';
import { flightChangeQuestion } from '~/flight/rules/ticket-change';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { fareOf, seatFault } from '../rules/chosen-flight';
import { fareLines, routeLine } from '../rules/flight-price';
import { flightPart } from '../rules/flight-requests';
import { individualOrder } from './individual-order';
import { ValidateComComponent } from './validate-com/validate-com.component';

/** Domestic flights on the booking screens of individual users. */
@Injectable()
export class PublicFlightProduct extends IndividualProduct<
  PassengerBookInfo,
  IndividualFlightOffers
> {
  private readonly flights = inject(PublicFlightService);
  private readonly overlays = inject(Overlays);

  readonly travellers = ChosenTravellers.of('flight');
  override readonly ending = { tellsBooking: true, pays: true };

  legs(): PassengerBookInfo[] {
    return this.flights.legs();
  }

  override change(): TicketChange | undefined {
    const exchange = this.exchange();
    return exchange && ticketChange(exchange);
  }

  initialize(AgentId?: string): Promise<IndividualFlightOffers> {
    const exchange = this.exchange();
    const request: BookDto = {
      ...(AgentId && { AgentId }),
      ...(exchange && { TicketId: exchange.ticket?.Id }),
      Passengers: this.legs().map((leg) => ({
        FlightSegments: leg.bookInfo!.flightSegments,
        FlightCabin: fareOf(leg),
      })),
    };
    return exchange
      ? this.flights.getExchangeInitializeBookDto(request)
      : this.flights.getInitializeBookDto(request);
  }

  price(leg: PassengerBookInfo, offers: IndividualFlightOffers): PriceLine[] {
    const lines = this.exchange()
      ? [
          { text: '票价差额', amount: offers.NominalSpreadAmount ?? 0 },
          { text: '改签费', amount: offers.ChangeDeductionAmount ?? 0 },
        ]
      : fareLines(leg);
    return [routeLine(leg), ...lines];
  }

  /** The server tells what a change costs in all. */
  override fares(form: IndividualForm<IndividualFlightOffers>): number {
    return this.exchange() ? add(form.offers.ExchangeAmount) : super.fares(form);
  }

  override lapse(): Lapse | undefined {
    const lapse = this.flights.lapse();
    const path = this.legs().length > 1 ? 'public-flight-roundtrip-list' : lapse?.path;
    return lapse && { ...lapse, path: path! };
  }

  override gap(form: IndividualForm<IndividualFlightOffers>): OrderFault | undefined {
    const isPriced = this.exchange()
      ? isAmount(form.offers.ExchangeAmount)
      : this.legs().every((leg) => flightPart(leg));
    const text = isPriced ? seatFault(this.legs(), form.travellers.length) : pricesOld;
    return text ? { text } : super.gap(form);
  }

  async request(form: IndividualForm<IndividualFlightOffers>): Promise<BookDto> {
    const order = individualOrder(form, this.legs(), this.exchange());
    return { ...requestCopy(order), Channel: await this.flights.getChannel() };
  }

  override async isConfirmed(request: BookDto): Promise<boolean> {
    if (!(await this.isEachAnother())) return false;
    const isForSoldiers = this.legs().some(
      (leg) => fareOf(leg)?.FareType === FlightFareType.Agreement,
    );
    if (isForSoldiers && !this.exchange() && !(await this.isValidated(request))) return false;
    const changed = this.legs().find(({ exchangeInfo }) => exchangeInfo);
    if (changed) return CoreHelper.ask(flightChangeQuestion(changed));
    const [outbound, back] = this.legs().map(({ bookInfo }) => bookInfo?.flightSegments);
    if (!back || !returnLeavesTooEarly(outbound, back)) return true;
    await CoreHelper.alert('回程出发时间早于去程到达时间，请重新选择回程时间', true);
    await CoreHelper.open('public-flight-roundtrip-list');
    return false;
  }

  book(
    request: BookDto,
    { offers }: IndividualForm<IndividualFlightOffers>,
  ): Promise<BookReply | null> {
    return this.flights.bookFlight(request, this.exchange() && offers);
  }

  checkPay(orderId: string): Promise<boolean> {
    return this.flights.checkPay(orderId, false);
  }

  journey(): unknown[] {
    return this.legs().flatMap(({ bookInfo }) =>
      bookInfo!.flightSegments.flatMap(({ Number, TakeoffTime }) => [Number, TakeoffTime]),
    );
  }

  readonly next = 'public-order-list';

  finish(): Params {
    this.flights.removeAllBookInfos();
    return { tabId: ProductItemType.plane, doRefresh: true };
  }

  /** The issued ticket that is being changed. */
  private exchange(): FlightExchangeInfo | undefined {
    return this.flights.getBookInfos().find(({ exchangeInfo }) => exchangeInfo)?.exchangeInfo;
  }

  private async isValidated(dto: BookDto): Promise<boolean> {
    const cssClass = 'vw-85';
    const answer = await this.overlays.popover<ValidateComComponent, boolean>(
      ValidateComComponent,
      { dto },
      { cssClass },
    );
    return answer === true;
  }
}
