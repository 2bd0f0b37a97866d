import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { arrivalCity } from '~/booking/company/arrival-city';
import {
  BookedProduct,
  type OrderEndingRules,
  type OrderForm,
  type OrderRow,
} from '~/booking/company/booked-product';
import { type Gap, repeatedMobile } from '~/booking/company/order-gaps';
import {
  type BookingProfile,
  trainEnProfile,
  trainProfile,
  trainQlvProfile,
} from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import { firstOnForm } from '~/booking/travel-forms';
import type { BookReply } from '~/core/company/book-reply';
import { startedTravelFormId } from '~/core/company/travel-form-number';
import { TravelForms } from '~/core/company/travel-forms';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto } from '~/core/records/booking';
import { ProductItemType } from '~/core/records/enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import type { TrainBookReply } from '~/train/model/booking-replies';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { trainFault } from '~/train/rules/train-fault';
import { trainWishes } from '~/train/rules/train-wishes';
import { TmcTrainService } from '~/train/tmc-train.service';
import { RailwayAccount } from './railway-account/railway-account';
import { changeFees, priceLines } from './rules/train-price';
import { initializeDto, orderRequest } from './rules/train-requests';

const companyEnding = { everyMs: 3000, maxChecks: 6, tells: 'self' } as const;

/** Trains on the booking screens of companies. */
@Injectable()
export class TrainProduct extends BookedProduct<PassengerBookInfo> {
  private readonly trains = inject(TmcTrainService);
  private readonly travelForms = inject(TravelForms);

  readonly profile: BookingProfile<PassengerBookInfo> = trainProfile;
  /** Who wishes for no seat gets one by his place among the travellers. */
  protected readonly givesSeats: boolean = true;

  readonly railway = new RailwayAccount(this.trains);
  /** The ticket that the form changes: an order ends the change while the form still shows it. */
  private ticket: OrderTrainTicketEntity | undefined;

  entries(): PassengerBookInfo[] {
    return this.trains.getBookInfos().filter(({ bookInfo }) => bookInfo);
  }

  async initialize(AgentId?: string): Promise<TrainBookReply> {
    this.ticket = this.trains.exchangedTicket;
    const TravelFormId = startedTravelFormId();
    const reply = await this.trains.getInitializeBookDto(
      initializeDto(this.entries(), { AgentId, TicketId: this.ticket?.Id, TravelFormId }),
    );
    this.railway.known.set(reply.AccountNumber12306 ?? undefined);
    return this.ticket ? { ...reply, ServiceFees: changeFees(reply) } : reply;
  }

  replace(entry: PassengerBookInfo): void {
    this.trains.replaceBookInfo(entry);
  }

  price(row: CombindInfo<PassengerBookInfo>) {
    return priceLines(row);
  }

  override isChange(): boolean {
    return !!this.ticket;
  }

  override formGap(): Gap<PassengerBookInfo> | undefined {
    const text = trainFault(this.entries().map(({ bookInfo }) => bookInfo!));
    return text ? { kind: 'product', text } : undefined;
  }

  gap(
    row: OrderRow<PassengerBookInfo>,
    rows: readonly OrderRow<PassengerBookInfo>[],
  ): Gap<PassengerBookInfo> | undefined {
    return repeatedMobile(row, rows);
  }

  override lapse(): Lapse | undefined {
    return this.trains.lapse();
  }

  request(form: OrderForm<PassengerBookInfo>): BookDto {
    return orderRequest(form, { TicketId: this.ticket?.Id, givesSeats: this.givesSeats });
  }

  book(request: BookDto): Promise<BookReply | null> {
    return this.ticket
      ? this.trains.exchangeBook(request)
      : this.trains.bookTrain({ ...request, ...this.railway.proof });
  }

  override async refused(failure: unknown): Promise<boolean> {
    return !this.ticket && this.railway.refused(failure);
  }

  wishes(): string[] {
    return trainWishes(this.entries());
  }

  override readonly ending: OrderEndingRules = { ...companyEnding, unpaid: 'approval' };

  readonly next: string = 'tmc-checkout-success';

  async finish({ TradeNo: orderId }: BookReply): Promise<Params> {
    const { Date: day } = this.trains.getSearchTrainModel();
    const all = this.entries();
    const { ToStationCode, ArrivalTime: date = day } = all[0]?.bookInfo?.trainEntity ?? {};
    const stay = this.travelForms.afterJourney(firstOnForm(all));
    this.trains.removeAllBookInfos();
    const city = await arrivalCity(ToStationCode, this.trains.getStationsAsync());
    return { tabId: ProductItemType.train, ...city, ...stay, date, orderId };
  }
}

/** Trains in the English layout. */
@Injectable()
export class TrainEnProduct extends TrainProduct {
  override readonly profile = trainEnProfile;
}

/** Trains in the product's own skin. */
@Injectable()
export class TrainQlvProduct extends TrainProduct {
  override readonly profile = trainQlvProfile;
  protected override readonly givesSeats = false;
  /** The order itself, not what its end looks like. */
  override readonly next = 'tmc-order-train-detail';
  override readonly ending: OrderEndingRules = { ...companyEnding, unpaid: 'nothing' };
}
