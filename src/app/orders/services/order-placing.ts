import { Injectable } from '@angular/core';
import { Unanswered } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

const doubt = '订单可能已经生成，请先到“我的订单”中确认，以免重复预订';

/** Places orders, and remembers those that nobody knows the end of: they are not repeated unasked. */
@Injectable({ providedIn: 'root' })
export class OrderPlacing {
  private readonly unanswered = new Set<string>();

  /**
   * The reply of an order that has been made; nothing when there is none, once the user knows why.
   * `wish` is the same text for the same thing, however often it is chosen anew.
   */
  async place(wish: string, send: () => Promise<BookReply | null>): Promise<BookReply | undefined> {
    const isInDoubt = this.unanswered.has(wish);
    if (isInDoubt) {
      if (!(await CoreHelper.ask(`上次提交没有得到回复，${doubt}。仍要再次提交吗？`)))
        return undefined;
    }
    this.unanswered.add(wish);
    try {
      const reply = await send();
      const isMade = !!reply?.TradeNo && reply.TradeNo !== '0';
      // Only an order settles the doubt about an earlier one, a refusal tells nothing of it.
      if (isMade || !isInDoubt) this.unanswered.delete(wish);
      if (isMade) return reply;
      await CoreHelper.alert(reply?.Message || '订单未能生成，请稍后重试');
    } catch (failure) {
      if (failure instanceof Unanswered) {
        await CoreHelper.alert(`${failure.message || '网络错误'}。${doubt}。`);
      } else {
        if (!isInDoubt) this.unanswered.delete(wish);
        await CoreHelper.alert(failure);
      }
    }
    return undefined;
  }
}

/** Who flies what: the same for a flight that is chosen again, at whatever fare. */
export const flightWish = (travellers: readonly PassengerBookInfo[]): string =>
  JSON.stringify(
    travellers
      .filter(({ bookInfo }) => bookInfo)
      .map(({ credential, passenger, bookInfo }) => [
        credential.Number || passenger.AccountId,
        ...bookInfo!.flightSegments.flatMap(({ Number, TakeoffTime }) => [Number, TakeoffTime]),
      ]),
  );
