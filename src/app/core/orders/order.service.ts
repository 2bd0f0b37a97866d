import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { requestCopy } from '~/core/api/request-copy';
import type { ResponseEntity } from '~/core/api/response-entity';
import { answerOf } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import { Company } from '~/core/company/company';
import { readVariables } from '~/core/helper/variables';
import type { BookDto } from '~/core/records/booking';
import type { FlightExchangeInfo } from '~/core/records/flights';
import type { OrderEntity } from '~/core/records/orders';
import type {
  ExchangeTrip,
  ExchangeTripRequest,
  RefundInfo,
  RepushItem,
  RepushLinkman,
} from '~/core/orders/order-actions';
import type { OrderDetailEntity } from '~/core/orders/order-records';
import { hasCompanyFees, withoutFees } from './hidden-fees';
import { readOrderDetail } from './order-replies';
import { OrderServiceBase } from './order-service.base';

/** The traveller whose ticket is changed, with the flight that takes its place. */
interface ExchangedFlight {
  readonly bookInfo?: { flightPolicy?: { Cabin?: object }; flightSegments: object[] } | null;
  readonly exchangeInfo?: FlightExchangeInfo;
}

/** The orders of company users. */
@Injectable({ providedIn: 'root' })
export class OrderService extends OrderServiceBase {
  private readonly api = inject(ApiService);
  private readonly company = inject(Company);
  protected override readonly profile = { group: 'TmcApiOrderUrl', calls: this.api } as const;

  /** Something when the order's notice can be sent again to the customer's own system. */
  async getOrderRepushInfo(Id: string, IsShowLoading = true): Promise<unknown> {
    return readOrderDetail(
      await this.data<OrderDetailEntity>('Order-CheckDovavoRepush', { Id }, { IsShowLoading }),
    );
  }

  async getOrderPassengersInfo(Id: string, IsShowLoading = true): Promise<OrderDetailEntity> {
    return readOrderDetail(
      await this.data<OrderDetailEntity>('Order-GetOrderPassengers', { Id }, { IsShowLoading }),
    );
  }

  getPassengerLinkmansInfo(name: string): Promise<RepushLinkman[]> {
    // A method's name ends at its third hyphen.
    const query = encodeURIComponent(name).replaceAll('-', '%2D');
    return this.data<RepushLinkman[]>(`Order-GetLinkmans?name=${query}`, {});
  }

  /** The reply's `Message` is for the user. */
  confirmRepushSubmit(items: RepushItem[]): Promise<ResponseEntity> {
    return this.reply('Order-RePush', items);
  }

  /** Asks for an involuntary refund. The reply's `Message` is for the user. */
  noVoluntary(data: {
    OrderFlightTicketId: string;
    OrderId: string;
    IsVoluntary: false;
  }): Promise<ResponseEntity> {
    return this.reply('Order-NonVoluntaryRefundFlight', data);
  }

  getFlightTicketRefundInfo({
    orderFlightTicket: Id,
  }: {
    orderFlightTicket: string;
  }): Promise<RefundInfo> {
    return this.action('Order-GetFlightTicketRefundInfo', { Id });
  }

  /** What is needed to change a flight ticket. */
  async getExchangeFlightTrip(ticket: ExchangeTripRequest): Promise<ExchangeTrip> {
    const { OrderId, TicketId: OrderFlightTicketId, ExchangeDate } = ticket;
    const detail = await this.getOrderDetailAsync(OrderId);
    const request = { OrderId, OrderFlightTicketId, ExchangeDate };
    const change = await this.action<ExchangeTrip>('Order-ExchangeFlightInitalize', request);
    if (!change?.order) return change;
    const { order } = change;
    return {
      ...change,
      order: {
        ...order,
        VariablesObj: readVariables(order.Variables),
        OrderTravels: order.OrderTravels?.length ? order.OrderTravels : detail.Order?.OrderTravels,
      },
    };
  }

  /**
   * Books the flight that takes the place of an issued ticket; gives the new order's number. Rejects
   * with `Unanswered` when the order may have been made all the same.
   */
  exchangeFlightTicket(traveller?: ExchangedFlight): Promise<BookReply | null> {
    const { bookInfo, exchangeInfo } = traveller ?? {};
    const booking: BookDto = traveller
      ? {
          TicketId: exchangeInfo?.ticket?.Id,
          Passengers: [
            requestCopy({
              FlightCabin: bookInfo?.flightPolicy?.Cabin,
              FlightSegments: bookInfo?.flightSegments,
            }),
          ],
        }
      : {};
    const request = requestFor('TmcApiBookUrl-Flight-ExchangeBook', booking, {
      IsShowLoading: true,
    });
    return answerOf(this.api, request);
  }

  protected override async visible(order: OrderEntity): Promise<OrderEntity> {
    return hasCompanyFees(order) && !(await this.isFeeShown()) ? withoutFees(order) : order;
  }

  /** Nobody but an agent sees the fees of a company that cannot be asked. */
  private async isFeeShown(): Promise<boolean> {
    if (this.company.isAgent()) return true;
    const company = await this.company.getTmc(false, false).catch(() => null);
    return !!company?.IsShowServiceFee;
  }
}
