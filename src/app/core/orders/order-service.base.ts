import { Directive, inject } from '@angular/core';
import { firstValueFrom, map, type Observable, switchMap } from 'rxjs';
import type { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { answerOf, changeOf, unansweredChange } from '~/core/api/unanswered';
import { CoreHelper } from '~/core/helper/core-helper';
import { isAmount } from '~/core/helper/money';
import type { PayChannel } from '~/core/pay/pay-channel';
import { PayCompComponent } from '~/core/pay/pay-comp/pay-comp.component';
import type { PayWayItem } from '~/core/pay/pay-way';
import { type AlipayResult, type PayOptions, PayService } from '~/core/pay/pay.service';
import type { OrderEntity } from '~/core/records/orders';
import { stillHere } from '~/core/screen/still-here';
import { AppService } from '~/core/shell/app.service';
import type {
  AbolishHotelRequest,
  AbolishRequest,
  BookedInsurance,
  BookInsurance,
  OrderPayment,
  RefundFlightRequest,
  TotalPayAmount,
} from '~/core/orders/order-actions';
import type {
  OrderDetailEntity,
  OrderListReply,
  OrderQueryEntity,
  OrderTaskEntity,
  OrderTaskQuery,
  TravelsReply,
  TripCursors,
  TripListReply,
} from '~/core/orders/order-records';
import {
  readOrderDetail,
  readTask,
  readTrip,
  withPassengers,
  withStatusName,
} from './order-replies';
import { OpenMatters } from './open-matters';
import { orderKindOf, OrderProductTabs } from './product-tabs';

/** What tells the orders of company users from those of individual ones. */
export interface OrderServiceProfile {
  /** The backend's API group. */
  readonly group: 'TmcApiOrderUrl' | 'TmcTouristOrderUrl';
  /** Sends the requests, with all that this kind of user must name on them. */
  readonly calls: Pick<ApiService, 'getPromiseData' | 'getPromise' | 'getResponse'>;
  /** What the payments of this kind of user need besides the order; the pay service sends them. */
  payOptions?(channel: PayChannel, label?: string): Promise<Partial<PayOptions>>;
  /** How long the ways to pay may take, in milliseconds. */
  readonly payWaysTimeout?: number;
  /** The only way that the server offers is taken unasked; without any nothing is paid. */
  readonly isOnlyWayTaken?: boolean;
}

/** What is to be paid, and how the server calls the way. */
interface PayWish {
  readonly orderId: string;
  readonly key?: string;
  readonly label?: string;
}

/**
 * The orders of the user: lists, details, what can be done with them, and their payment. Actions reject
 * with the text for the user; the calling screen shows it.
 */
@Directive()
export abstract class OrderServiceBase {
  protected abstract readonly profile: OrderServiceProfile;
  protected readonly payService = inject(PayService);
  private readonly appService = inject(AppService);

  /** Asked before anything is done to an order or a ticket. */
  readonly openMatters = new OpenMatters({
    payService: this.payService,
    detailOf: (orderId) => this.getOrderDetailAsync(orderId),
    paymentOf: (orderId) => this.paymentOf('wechat', { orderId }),
  });

  getOrderList(query: OrderQueryEntity): Observable<ResponseEntity<OrderListReply>> {
    return this.stream<OrderListReply>('Order-List', query).pipe(
      switchMap(async (reply) => {
        const Orders = reply.Data?.Orders?.map((order) => this.visible(withStatusName(order)));
        if (!Orders) return reply;
        return { ...reply, Data: { ...reply.Data, Orders: await Promise.all(Orders) } };
      }),
    );
  }

  getOrderDetail(Id: string, IsShowLoading = true): Observable<ResponseEntity<OrderDetailEntity>> {
    return this.stream<OrderDetailEntity>('Order-Detail', { Id }, { IsShowLoading }).pipe(
      map((reply) =>
        withData(reply, ({ Order, ...detail }) => ({
          ...detail,
          Order: Order && withPassengers(Order, detail.OrderPassengers),
        })),
      ),
    );
  }

  async getOrderDetailAsync(Id: string, IsShowLoading = true): Promise<OrderDetailEntity> {
    const detail = readOrderDetail(
      await this.data<OrderDetailEntity>('Order-Detail', { Id }, { IsShowLoading }),
    );
    return detail?.Order ? { ...detail, Order: await this.visible(detail.Order) } : detail;
  }

  getMyTrips(query: OrderQueryEntity): Observable<ResponseEntity<TripListReply>> {
    const data = { ...query };
    delete data.pageIndex; // the search form's own count
    const { Type, PageIndex = 0 } = data;
    const options = { IsShowLoading: PageIndex <= 1, ...(Type && { Type }) };
    return this.stream<TripListReply>('Travel-List', data, options).pipe(
      map((reply) => withData(reply, (trips) => ({ ...trips, Trips: trips.Trips?.map(readTrip) }))),
    );
  }

  /** The coming trips from a cursor on, with what can be insured. Shows no loading overlay. */
  async getTravels(
    data: TripCursors & { PageIndex: number; PageSize: number },
    options: Partial<RequestEntity> = {},
  ): Promise<TravelsReply> {
    const reply = await firstValueFrom(this.stream<TravelsReply>('Travel-List', data, options));
    if (!reply.Status) throw reply.Message;
    return reply.Data ?? {};
  }

  /** Makes an order of its own; rejects with `Unanswered` when it may have been made all the same. */
  async bookInsurance(insurance: BookInsurance): Promise<BookedInsurance | null> {
    const data = { ...insurance, Channel: await this.getChannel() };
    const request = this.request('Insurance-Book', data, { IsShowLoading: true });
    return answerOf(this.profile.calls, request);
  }

  getOrderTasks(query: OrderTaskQuery, IsShowLoading = false): Observable<OrderTaskEntity[]> {
    return this.stream<OrderTaskEntity[]>('Task-List', query, { IsShowLoading }).pipe(
      map(({ Status, Message, Data }) => {
        if (!Status) throw Message; // none that waits is another matter
        return (Data ?? []).map(readTask);
      }),
    );
  }

  abolishOrder(data: AbolishRequest): Promise<unknown> {
    return this.cancel('Order-AbolishOrder', data);
  }

  abolishFlightOrder(data: AbolishRequest): Promise<unknown> {
    return this.abolishOrder({ ...data, Tag: 'flight' });
  }

  async abolishTicket(data: AbolishRequest): Promise<unknown> {
    return this.cancel('Order-AbolishTicket', { ...data, Channel: await this.getChannel() });
  }

  abolishHotelOrder(data: AbolishHotelRequest): Promise<unknown> {
    return this.cancel('Order-CancelOrderHotel', { ...data, OrderHotelId: data.orderHotelId });
  }

  /** Sends the code that confirms a hotel order; gives the text to show. */
  onGetVerifySMSCode(data: { OrderHotelId: string; Mobile: string }): Promise<string> {
    return this.action('Order-SendVerifyOrderHotelSMSCode', data);
  }

  /** Gives the text to show. */
  onVerifySMSCode({
    OrderHotelId: ProductId,
    SmsCode,
  }: {
    OrderHotelId: string;
    SmsCode: string;
  }): Promise<string> {
    return this.action('Order-ConfirmVerifyOrderHotelSMSCode', { ProductId, SmsCode });
  }

  refundFlightTicket(refund: RefundFlightRequest): Promise<unknown> {
    const { ticketId, orderId: OrderId, IsVoluntary, FileName, FileValue, Channel } = refund;
    const data = { OrderFlightTicketId: ticketId, OrderId, IsVoluntary, FileName, Channel };
    // Of a data address only the content goes out.
    const content = FileValue?.split(',').at(-1);
    return this.change('Order-RefundFlight', data, content ? { FileValue: content } : {});
  }

  async cancelTrain({ orderId: Id }: { orderId: string }): Promise<ResponseEntity> {
    await this.openMatters.checkUnpaid(Id);
    return this.reply('Order-CancelTrain', { Id }, { IsShowLoading: true });
  }

  /** Has the tickets of a paid order issued. The reply's `Message` is for the user. */
  issueTrain({ orderId: Id }: { orderId: string }): Promise<ResponseEntity> {
    return this.reply('Order-IssueTrain', { Id }, { IsShowLoading: true });
  }

  getChannel(): Promise<string> {
    return this.appService.getChannel();
  }

  /** The ways that the server offers for an order. */
  async getOrderPayways(OrderId: string): Promise<PayWayItem[]> {
    const ways = await this.action<Record<string, string> | null>(
      'Order-GetOrderPays',
      { OrderId },
      { Timeout: this.profile.payWaysTimeout },
    );
    return Object.entries(ways ?? {}).map(([value, label]) => ({ label, value }));
  }

  async getTotalPayAmount(
    { OrderId = '', Key = '' },
    IsShowLoading = true,
  ): Promise<TotalPayAmount> {
    const query = { Channel: await this.getChannel(), Key, OrderId };
    return (await this.data('Pay-GetTotalPayAmount', query, { IsShowLoading })) ?? {};
  }

  /**
   * Lets the user pay an order; true once the server confirms it. Rejects when the server does not tell
   * what there is to pay.
   */
  async payOrder(options: OrderPayment): Promise<boolean> {
    if (options.giveup) return false;
    return this.payService.payOnce(() => this.choosePayment(options));
  }

  selectPayWay(
    totalAmount: string,
    payTimeMinute: number | undefined,
    paytypes: PayWayItem[],
    isAppendPayways = true,
  ): Promise<PayWayItem | undefined> {
    const options = { totalAmount, payTimeMinute, paytypes, isAppendPayways };
    return this.payService.selectPayWay(options, PayCompComponent);
  }

  /** The order with all that its user may see of it. */
  protected async visible(order: OrderEntity): Promise<OrderEntity> {
    return order;
  }

  /** The trade number that an answer of the Alipay app proves. */
  protected alipayNumber({ result, Number }: AlipayResult): string | undefined {
    return result && Number;
  }

  /** Gives up an order or a part of it. */
  protected async cancel<T extends { OrderId: string }>(action: string, data: T): Promise<unknown> {
    await this.openMatters.checkUnpaid(data.OrderId);
    return this.change(action, data);
  }

  /** An action that is not to be done twice. */
  protected change<T>(
    action: string,
    data: unknown,
    options: Partial<RequestEntity> = {},
  ): Promise<T> {
    const request = this.request(action, data, { IsShowLoading: true, ...options });
    return changeOf(this.profile.calls, request);
  }

  protected action<T>(
    action: string,
    data: unknown,
    options: Partial<RequestEntity> = {},
  ): Promise<T> {
    return this.data<T>(action, data, { IsShowLoading: true, ...options });
  }

  protected data<T>(action: string, data: unknown, options?: Partial<RequestEntity>): Promise<T> {
    return this.profile.calls.getPromiseData<T>(this.request(action, data, options));
  }

  /** The whole reply to such an action, whatever its `Status`: the screen shows its `Message`. */
  protected reply(
    action: string,
    data: unknown,
    options?: Partial<RequestEntity>,
  ): Promise<ResponseEntity> {
    const reply = this.profile.calls.getPromise(this.request(action, data, options));
    return reply.catch((reason: unknown) => {
      throw unansweredChange(CoreHelper.reasonOf(reason, ''));
    });
  }

  private stream<T>(
    action: string,
    data: unknown,
    options?: Partial<RequestEntity>,
  ): Observable<ResponseEntity<T>> {
    return this.profile.calls.getResponse<T>(this.request(action, data, options));
  }

  private request(action: string, data: unknown, options?: Partial<RequestEntity>): RequestEntity {
    return requestFor(`${this.profile.group}-${action}`, data, options);
  }

  private async choosePayment({
    orderId,
    key,
    payways = [],
    isAppendPayways,
  }: OrderPayment): Promise<boolean> {
    const isHere = stillHere();
    if (!(await this.openMatters.isWorthPaying(orderId))) return false;
    const ways = await this.getOrderPayways(orderId);
    const isChooserNeeded = !this.profile.isOnlyWayTaken || ways.length > 1;
    if (!isChooserNeeded && !ways.length) {
      if (isHere()) void CoreHelper.alert(noAmount(orderId)); // else the tap seems to do nothing
      return false;
    }
    const { TotalPayAmount, PayHoldTime } = await this.getTotalPayAmount({
      OrderId: orderId,
      Key: key,
    });
    if (!isHere()) return false;
    if (!isAmount(TotalPayAmount)) {
      void CoreHelper.alert(noAmount(orderId));
      return false;
    }
    const offered = isAppendPayways ? [...ways, ...payways] : ways;
    const total = String(TotalPayAmount);
    const returnPath = this.returnPath(orderId); // comes while the user chooses
    const chosen = isChooserNeeded
      ? await this.selectPayWay(total, PayHoldTime, offered, isAppendPayways)
      : ways[0];
    const channel = chosen && this.payService.channelOf(chosen);
    if (chosen && !channel) void CoreHelper.alert('暂不支持该支付方式');
    if (!channel) return false;
    const payment = await this.paymentOf(channel, { orderId, key, label: chosen.label });
    return this.payService.runPayChannel(channel, { returnPath: await returnPath, ...payment });
  }

  /** Who leaves a browser for a pay page comes back to the orders of the product. Elsewhere the app stays. */
  private async returnPath(orderId: string): Promise<string> {
    if (CoreHelper.isApp() || CoreHelper.isWechatMini()) return '';
    const type = await this.getOrderDetailAsync(orderId, false).then(
      ({ Order }) => Order?.Type,
      () => '', // all orders will do
    );
    const tab = OrderProductTabs.find((one) => orderKindOf(one) === type);
    const owner = this.profile.group === 'TmcApiOrderUrl' ? 'tmc' : 'public';
    return `${owner}-order-list${tab ? `?tabId=${tab.value}` : ''}`;
  }

  private async paymentOf(
    channel: PayChannel,
    { orderId, key, label }: PayWish,
  ): Promise<PayOptions> {
    return {
      createMethod: `${this.profile.group}-Pay-Create`,
      processMethod: `${this.profile.group}-Pay-Process`,
      orderId,
      key,
      ...(await this.profile.payOptions?.(channel, label)),
      alipayNumber: (answer) => this.alipayNumber(answer),
      // As the server has it: fees that the user may not see would hide a small payment.
      paidAmount: async () => {
        const { Status, Message, Data } = await firstValueFrom(this.getOrderDetail(orderId, false));
        if (!Status) throw Message;
        if (!Data?.Order) throw noAmount(orderId);
        return Data.Order.PayAmount;
      },
    };
  }
}

const noAmount = (orderId: string) => `获取支付信息失败！订单号：${orderId}`;

const withData = <T>(reply: ResponseEntity<T>, read: (data: T) => T): ResponseEntity<T> =>
  reply.Data ? { ...reply, Data: read(reply.Data) } : reply;
