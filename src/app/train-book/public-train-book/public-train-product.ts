import { inject, Injectable, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import {
  type IndividualForm,
  IndividualProduct,
  type TicketChange,
} from '~/booking/individual/individual-product';
import { type OrderFault, travellersMarker } from '~/booking/individual/order-contact';
import { ticketChange } from '~/booking/individual/ticket-change';
import type { BookReply } from '~/core/company/book-reply';
import { startedTravelFormId } from '~/core/company/travel-form-number';
import { CoreHelper } from '~/core/helper/core-helper';
import { multiply } from '~/core/helper/money';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto } from '~/core/records/booking';
import type { PublicTrainBookReply } from '~/train/model/booking-replies';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { PublicTrainService } from '~/train/public-train.service';
import { trainChangeQuestion } from '~/train/rules/ticket-change';
import { trainFault } from '~/train/rules/train-fault';
import { newSeatRow, type RowSeat } from '~/train/seats/seat-picker.component';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { RailwayAccount } from '../railway-account/railway-account';
import { bookedTrain, individualTrainOrder } from './individual-train-order';

/** Trains on the booking screens of individual users. */
@Injectable()
export class PublicTrainProduct extends IndividualProduct<PassengerBookInfo, PublicTrainBookReply> {
  private readonly trains = inject(PublicTrainService);

  readonly travellers = ChosenTravellers.of('train');
  readonly railway = new RailwayAccount(this.trains);
  /** The seats wished for, in two lines of a carriage. */
  readonly seats = signal<readonly (readonly RowSeat[])[]>([newSeatRow('1'), newSeatRow('2')]);
  override readonly typed = { seats: this.seats };
  /** The order itself comes next: there it is paid. */
  override readonly ending = { tellsBooking: false, pays: false };

  /** What the form is about: an order forgets it while the form still shows it. */
  private readonly chosen = this.trains.getBookInfos().filter(({ bookInfo }) => bookInfo);
  private readonly exchange = this.chosen.find(({ exchangeInfo }) => exchangeInfo)?.exchangeInfo;

  protected readonly noTravellers: string = '旅客不能为空,请添加旅客';

  legs(): PassengerBookInfo[] {
    return this.chosen;
  }

  /** The contact is the one that the server names for the change. */
  override change(): TicketChange | undefined {
    return this.exchange && { ...ticketChange(this.exchange), contact: undefined };
  }

  async initialize(AgentId?: string): Promise<PublicTrainBookReply | null> {
    const TicketId = this.exchange?.ticket?.Id;
    const request: BookDto = {
      ...(AgentId && { AgentId }),
      ...(TicketId && { TicketId }),
      TravelFormId: startedTravelFormId(),
      Passengers: this.chosen.map((leg) => ({ ClientId: leg.id, Train: bookedTrain(leg) })),
    };
    const offers = TicketId
      ? await this.trains.getExchangeInitializeBookDto(request)
      : await this.trains.getInitializeBookDto(request);
    this.railway.known.set(offers?.AccountNumber12306 ?? undefined);
    return offers;
  }

  price({ bookInfo }: PassengerBookInfo, { TicketPrice }: PublicTrainBookReply): PriceLine[] {
    const { trainEntity: train, selectedSeat } = bookInfo!;
    const lines: PriceLine[] = [
      { text: `${train.FromStationName}-${train.ToStationName}` },
      { text: '火车票', amount: selectedSeat.TicketPrice ?? selectedSeat.SalesPrice },
    ];
    if (!this.exchange) return lines;
    const old = Number(TicketPrice) ? TicketPrice : this.exchange.ticket?.TicketPrice;
    return [...lines, { text: '原票价', amount: multiply(old, -1) }];
  }

  override gap(form: IndividualForm<PublicTrainBookReply>): OrderFault | undefined {
    const isEmpty = !this.exchange && !form.travellers.length;
    if (isEmpty) return { text: this.noTravellers, marker: travellersMarker };
    const text = trainFault(
      this.chosen.flatMap(({ bookInfo }) => form.travellers.map(() => bookInfo!)),
    );
    return text ? { text } : super.gap(form);
  }

  override lapse(): Lapse | undefined {
    return this.trains.lapse();
  }

  request(form: IndividualForm<PublicTrainBookReply>): BookDto {
    const TicketId = this.exchange?.ticket?.Id;
    return individualTrainOrder(form, this.chosen, { rows: this.seats(), TicketId });
  }

  override async isConfirmed(): Promise<boolean> {
    if (!(await this.isEachAnother()) || !(await this.railway.isReady())) return false;
    const [leg] = this.chosen;
    return !this.exchange || !leg || CoreHelper.ask(trainChangeQuestion(leg));
  }

  book(request: BookDto): Promise<BookReply | null> {
    return this.exchange
      ? this.trains.exchangeBook(request)
      : this.trains.bookTrain({ ...request, ...this.railway.proof });
  }

  override async refused(failure: unknown): Promise<boolean> {
    return !this.exchange && this.railway.refused(failure);
  }

  checkPay(orderId: string): Promise<boolean> {
    return this.trains.checkPay(orderId, false);
  }

  journey(): unknown[] {
    return this.chosen.flatMap(({ bookInfo }) => {
      const { TrainCode, StartTime } = bookInfo!.trainEntity;
      return [TrainCode, StartTime];
    });
  }

  readonly next = 'public-order-train-detail';

  finish({ TradeNo: orderId }: BookReply): Params {
    this.trains.removeAllBookInfos();
    return { orderId };
  }
}

/** Trains in the product's own skin. */
@Injectable()
export class PublicTrainQlvProduct extends PublicTrainProduct {
  protected override readonly noTravellers = '乘客不能为空,请添加乘客';
}

/** The order names no way to pay, but there has to be one. */
@Injectable()
export class TrainOverviewProduct extends PublicTrainQlvProduct {
  override gap(form: IndividualForm<PublicTrainBookReply>): OrderFault | undefined {
    const isPayable = Object.keys(form.offers.PayTypes ?? {}).length > 0;
    return super.gap(form) ?? (isPayable ? undefined : { text: '支付方式 信息不能为空' });
  }
}
