import { Injectable, signal } from '@angular/core';
import { Unanswered } from '~/core/api/unanswered';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { stillHere } from '~/core/screen/still-here';
import { changedTicket, isChanged, keepChange } from './ticket-changes';

/** Where the placing of a product differs. */
export interface PlacingOptions<T> {
  /** Whether the reply stands for an order; by default one with a number does. */
  readonly isMade?: (reply: T) => boolean;
  /** Hears a refusal; true when the product has answered the user itself. */
  readonly refused?: (failure: unknown) => boolean | Promise<boolean>;
}

const hasNumber = ({ TradeNo }: Partial<BookReply>): boolean => !!TradeNo && TradeNo !== '0';

const doubt = '订单可能已经生成，请先到“我的订单”中确认，以免重复预订';

/**
 * Places orders, and remembers those that nobody knows the end of, also when the app is started anew:
 * they are not repeated unasked.
 */
@Injectable({ providedIn: 'root' })
export class OrderPlacing {
  /** An order is on its way: who leaves its screen now would not learn that it was made. */
  readonly isSending = signal(false);

  /**
   * The reply of an order that has been made; nothing when there is none, once the user knows why.
   * `wishes` are what is ordered, each the same text for the same thing, however often it is chosen anew.
   */
  async place<T extends Partial<BookReply> = BookReply>(
    wishes: readonly string[],
    send: () => Promise<T | null>,
    { isMade = hasNumber, refused }: PlacingOptions<T> = {},
  ): Promise<T | undefined> {
    const doubted = unanswered().filter((wish) => wishes.includes(wish));
    if (doubted.length) {
      if (!(await CoreHelper.ask(`上次提交没有得到回复，${doubt}。仍要再次提交吗？`)))
        return undefined;
    }
    const ticket = changedTicket(wishes);
    if (ticket && isChanged(ticket.ticketId)) {
      await CoreHelper.alert('该客票已提交过改签，请到“我的订单”中查看');
      return undefined;
    }
    remember(wishes, wishes);
    const isHere = stillHere();
    this.isSending.set(true);
    try {
      const reply = await send().finally(() => this.isSending.set(false));
      const made = reply && isMade(reply) ? reply : undefined;
      // Only an order settles the doubt about an earlier one, a refusal tells nothing of it. Who had to log
      // in anew meanwhile has not seen the order: he is asked before he sends it once more.
      const open = isHere() ? [] : wishes;
      remember(wishes, made ? open : doubted);
      if (made) {
        if (ticket) keepChange({ ...ticket, orderId: made.TradeNo ?? '' });
        return made;
      }
      await CoreHelper.alert(reply?.Message || '订单未能生成，请稍后重试');
    } catch (failure) {
      if (failure instanceof Unanswered) {
        await CoreHelper.alert(`${failure.message || '网络错误'}。${doubt}。`);
      } else {
        remember(wishes, doubted);
        if (!(await refused?.(failure))) await CoreHelper.alert(failure);
      }
    }
    return undefined;
  }
}

const unanswered = (): string[] =>
  CoreHelper.getStorage<string[]>(SmallKeys.unansweredOrders) ?? [];

/** Of these wishes only the open ones stay. Others may have been sent meanwhile, also in another tab. */
function remember(wishes: readonly string[], open: readonly string[]): void {
  const all = [...unanswered().filter((wish) => !wishes.includes(wish)), ...open];
  CoreHelper.setStorage(SmallKeys.unansweredOrders, all.length ? all : null);
}
