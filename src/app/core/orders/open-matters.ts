import { CoreHelper } from '~/core/helper/core-helper';
import { forgetDoubts } from '~/core/pay/doubts';
import type { PayOptions } from '~/core/pay/pay-records';
import type { PayService } from '~/core/pay/pay.service';
import type { OrderEntity, OrderTicket } from '~/core/records/orders';
import type { OrderDetailEntity } from './order-records';
import { isOpen, isTicketEnded, isTravelled } from './order-rules';
import { orderStatusText } from './order-status';
import { forgetChange, ticketChanges } from './ticket-changes';
import { isChangeUnanswered } from './unanswered-orders';

/** The change of a ticket that has to end before anything else is done to the ticket. */
export interface OpenChange {
  /** What to tell the user; without an order it asks whether he goes on all the same. */
  readonly text: string;
  /** The order that changes the ticket; nobody knows one of a change without an answer. */
  readonly order?: OrderEntity;
}

export interface OpenMattersOptions {
  readonly payService: PayService;
  readonly detailOf: (orderId: string) => Promise<OrderDetailEntity>;
  /** All that it takes to ask the server for a payment of the order. */
  readonly paymentOf: (orderId: string) => Promise<PayOptions>;
}

/** What is still open with an order or a ticket: asked before it is paid, cancelled, refunded or changed. */
export class OpenMatters {
  constructor(private readonly options: OpenMattersOptions) {}

  /**
   * The change of the ticket that waits for an approval, its payment or an answer. One that does not show,
   * as somebody else has made it on this phone, keeps nobody from his ticket.
   */
  async changeOf(ticketId: string): Promise<OpenChange | undefined> {
    const change = ticketChanges().find((one) => one.ticketId === ticketId);
    if (change) {
      const detail = await this.options.detailOf(change.orderId).catch(CoreHelper.reasonOf);
      if (typeof detail === 'string') return { text: hiddenChange(change.orderId, detail) };
      const { Order: order } = detail;
      if (order && isOpen(order)) {
        const state = orderStatusText(order.StatusName);
        return { order, text: `该客票有一笔改签订单（${state}），请先完成或取消该订单` };
      }
      forgetChange(ticketId);
    }
    return isChangeUnanswered(ticketId) ? { text: doubtedChange } : undefined;
  }

  /** A change is of no use once its ticket has been refunded or changed: then the user decides. */
  async isWorthPaying(orderId: string): Promise<boolean> {
    const change = ticketChanges().find((one) => one.orderId === orderId);
    if (!change?.ticketOrderId) return true;
    const { Order } = await this.options.detailOf(change.ticketOrderId);
    const { OrderFlightTickets = [], OrderTrainTickets = [] } = Order ?? {};
    const tickets: OrderTicket[] = [...OrderFlightTickets, ...OrderTrainTickets];
    const ticket = tickets.find(({ Id }) => String(Id) === change.ticketId);
    return (
      !ticket ||
      !isTicketEnded(ticket) ||
      CoreHelper.ask('原客票已退票或改签，这笔改签订单不需要再支付。仍要支付吗？')
    );
  }

  /** Somebody still travels on the order, for all that the server tells. */
  async holds(orderId: string): Promise<boolean> {
    const { Order } = await this.options.detailOf(orderId).catch((): OrderDetailEntity => ({}));
    return !Order || isTravelled(Order);
  }

  /**
   * The question before the order is given up. Who pays on a page that the app is left for comes back
   * without a word on how that ended: an order that shows as paid is the answer, else the server is asked.
   */
  async cancelQuestion(orderId: string, isPaidUp: boolean, question: string): Promise<string> {
    const payment = await this.options.paymentOf(orderId);
    if (isPaidUp) forgetDoubts(payment);
    return this.options.payService.cancelQuestion(payment, question);
  }

  /** Rejects when the order turns out to be paid: it is not to be given up as an unpaid one. */
  async checkUnpaid(orderId: string): Promise<void> {
    const payment = await this.options.paymentOf(orderId);
    if (await this.options.payService.hasArrived(payment)) throw '上次的支付已成功，订单未取消';
  }
}

/** Of several tickets or rooms it names all that the answer is about. */
export const namingAll = (question: string, names: readonly string[]): string =>
  names.length > 1 ? [question, ...names].join('\n') : question;

const hiddenChange = (orderId: string, reason: string) =>
  `该客票有一笔改签订单（${orderId}），目前无法查看：${reason}。仍要继续吗？`;

const doubtedChange =
  '该客票上次的改签没有得到回复，改签订单可能已经生成，请先到“我的订单”中确认。仍要继续吗？';
