import { Location } from '@angular/common';
import { inject } from '@angular/core';
import type { Params } from '@angular/router';
import { NetworkService } from '~/core/api/network.service';
import { Unanswered } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { TabUser } from '~/core/identity/tab-user';
import { LoadingRegistry } from '~/core/loading/loading-registry';
import { isPageThere } from '~/core/routes/lost-screen';
import { needScreen } from '~/core/routes/screens';
import { stillHere } from '~/core/screen/still-here';
import { within } from '~/core/time/within';
import type { Lapse } from './lapse';
import type { OpenMatters } from './open-matters';
import { failedOrders, orderUnderWay } from './order-under-way';
import { keepPlaced, repeatedQuestion } from './placed-orders';
import { changedTicket, isChanged, keepChange } from './ticket-changes';
import { keepUnanswered, unansweredOf } from './unanswered-orders';

/** What is ordered, and what goes with it. */
export interface Placing<T> {
  /** What is ordered, each the same text for the same thing, however often it is chosen anew. */
  readonly wishes: readonly string[];
  /** For journeys: nobody needs them twice, unlike goods. Who orders one again is asked while it holds. */
  readonly journeys?: Pick<OpenMatters, 'holds'>;
  /** Why it can't be had any more, if so. Asked right before the order is sent. */
  readonly lapse?: () => Lapse | undefined;
  /** The screen that follows; missing where the user stays. */
  readonly next?: string;
  /** Rejects with `Unanswered` when the order may have been made all the same. */
  readonly send: () => Promise<T | null>;
  /** Whether the reply stands for an order; by default one with a number does. */
  readonly isMade?: (reply: T) => boolean;
  /** Hears a refusal; true when the product has answered the user itself. */
  readonly refused?: (failure: unknown) => boolean | Promise<boolean>;
  /** Settles what follows once the order exists, then opens the next screen with its query. */
  readonly follow: (reply: T, open: (query: Params) => Promise<void>) => unknown;
}

const hasNumber = ({ TradeNo }: Partial<BookReply>): boolean => !!TradeNo && !isNone(TradeNo);

/** The server's word for an order that has not been made. Without any word there may be one. */
const isNone = (number: unknown): boolean => String(number) === '0';

const doubt = '订单可能已经生成，请先到“我的订单”中确认，以免重复预订';
const unanswered = `上次提交没有得到回复，${doubt}。仍要再次提交吗？`;

/** How long the next screen's file may take. */
const patience = 20_000;

/**
 * Places the orders of a screen. Nothing is sent that can't be had any more, for anybody but who has filled
 * in the form, or without the screen that shows it. Orders that nobody knows the end of are remembered,
 * also when the app is started anew: they are not repeated unasked. For the fields of screens.
 */
export class OrderPlacing {
  private readonly tabUser = inject(TabUser);
  private readonly identity = currentIdentity();
  private readonly location = inject(Location);
  private readonly network = inject(NetworkService);
  private readonly loading = inject(LoadingRegistry);

  /**
   * Orders, and leads on to the next screen. Whatever stands in the way, the user knows it then. Where
   * something is asked before, `isHere` begins with the tap: who goes back meanwhile orders nothing.
   */
  async place<T extends Partial<BookReply> = BookReply>(
    order: Placing<T>,
    isHere = stillHere(),
  ): Promise<void> {
    const { wishes, next, journeys } = order;
    if (!isHere()) return;
    if (await this.network.isMissing()) return this.tellNoNetwork();
    if (next && !(await this.isOnBoard(next))) return;
    const doubted = unansweredOf(wishes);
    const user = this.identity()?.Id ?? '';
    // What nobody knows the end of came after what is known to be ordered.
    const question = doubted.length
      ? unanswered
      : journeys && (await repeatedQuestion(user, wishes, (id) => journeys.holds(id)));
    if (!isHere() || (question && !(await CoreHelper.ask(question)))) return;
    const ticket = changedTicket(wishes);
    if (ticket && isChanged(ticket.ticketId)) {
      await CoreHelper.alert('该客票已提交过改签，请到“我的订单”中查看');
      return;
    }
    if (this.tabUser.startsAnew() || !isHere()) return;
    if (order.lapse && !(await this.isStillToBeHad(order.lapse()))) return;
    if (CoreHelper.Router.currentNavigation()) return; // on his way out, which nothing stops any more

    const made = await this.tabUser.hold(() => this.send(order, doubted));
    if (made) {
      const { TradeNo: orderId = '' } = made;
      if (ticket) keepChange({ ...ticket, orderId });
      else if (journeys) keepPlaced(user, wishes, orderId);
      // Whatever else was ordered stays in doubt until the user has seen it: he may have to log in anew.
      if (ticket || journeys) keepUnanswered(wishes, []);
    }
    if (this.tabUser.startsAnew() || !made) return;
    const open = async (queryParams: Params): Promise<void> => {
      orderUnderWay.set(undefined);
      if (!isHere()) return;
      const path = CoreHelper.getRoutePath(next ?? '');
      const isShown = await CoreHelper.goRoot(path, { queryParams }).catch(() => false);
      if (isShown) keepUnanswered(wishes, []);
      else await this.showOrders(path);
    };
    try {
      await order.follow(made, open);
      if (!next && isHere()) keepUnanswered(wishes, []);
    } catch (failure) {
      if (!next) throw failure;
      await CoreHelper.alert(failure);
      if (isHere()) await this.showOrders(next);
    } finally {
      orderUnderWay.set(undefined);
    }
  }

  /** False once the user knows why not, and chooses anew. Forms ask first: nobody fills them in for nothing. */
  async isStillToBeHad(lapse: Lapse | undefined): Promise<boolean> {
    if (!lapse) return true;
    const isHere = stillHere();
    await CoreHelper.alert(lapse.text);
    const { path, queryParams } = lapse;
    // In place of the form: back must not lead to what is no longer to be had.
    if (isHere())
      await CoreHelper.go(CoreHelper.getRoutePath(path), { queryParams, replaceUrl: true });
    return false;
  }

  /** The reply of an order that has been made; nothing when there is none, or nobody knows. */
  private async send<T extends Partial<BookReply>>(
    { wishes, send, isMade = hasNumber, refused }: Placing<T>,
    doubted: readonly string[],
  ): Promise<T | undefined> {
    keepUnanswered(wishes, wishes);
    orderUnderWay.set('sent');
    let failure: unknown;
    try {
      const reply = await send();
      if (reply && isMade(reply)) {
        orderUnderWay.set('made');
        return reply;
      }
      failure = isNone(reply?.TradeNo)
        ? reply?.Message || '订单未能生成，请稍后重试'
        : new Unanswered(reply?.Message || '未收到订单号');
    } catch (reason) {
      failure = reason;
    }
    orderUnderWay.set(undefined);
    failedOrders.update((count) => count + 1);
    if (failure instanceof Unanswered) {
      await CoreHelper.alert(`${failure.message || '网络错误'}。${doubt}。`);
    } else {
      keepUnanswered(wishes, doubted); // a refusal tells nothing of an earlier one
      if (!(await refused?.(failure))) await CoreHelper.alert(failure);
    }
    return undefined;
  }

  /** After a release, or in a bad network, the next screen may be lost: the user would order once more. */
  private async isOnBoard(next: string): Promise<boolean> {
    const fetching = needScreen(CoreHelper.getRoutePath(next)).then(() => true);
    this.loading.setLoading({ reqId: next, isShowLoading: true });
    const isHad = await within(patience, fetching, () => false)
      .catch(() => false)
      .finally(() => this.loading.setLoading({ reqId: next }));
    if (isHad) return true;
    const text = '页面加载失败，订单尚未提交，请检查网络或刷新后重试';
    if (!(await isPageThere())) await this.tellNoNetwork();
    // Some browsers never ask again for a file that has failed.
    else if (await CoreHelper.alert(text, true, '点击刷新', '取消')) location.reload();
    return false;
  }

  /** Nothing has left the phone: there is no doubt about an order, and the form stays. */
  private async tellNoNetwork(): Promise<void> {
    await CoreHelper.alert('网络中断，订单尚未提交，请检查网络');
  }

  /** The order exists, but the screen that shows it does not open. */
  private async showOrders(path: string): Promise<void> {
    await CoreHelper.alert('订单已生成', true, '查看订单');
    const orders = CoreHelper.getRoutePath(`${path.split('-')[0]}-order-list`);
    if (await CoreHelper.goRoot(orders).catch(() => false)) return;
    this.location.go(orders);
    location.reload();
  }
}
