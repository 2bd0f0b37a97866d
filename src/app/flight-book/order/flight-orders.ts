import { inject, Injectable } from '@angular/core';
import { Unanswered } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import type { BookDto } from '~/core/records/booking';
import { TmcFlightService } from '~/flight/tmc-flight.service';

const doubt = '订单可能已经生成，请先到“我的订单”中确认，以免重复预订';

/** Places orders, and remembers the one that nobody knows the end of: it is not repeated unasked. */
@Injectable({ providedIn: 'root' })
export class FlightOrders {
  private readonly flightService = inject(TmcFlightService);
  /** The flights last sent without an answer. */
  private unanswered = '';

  /** The reply of an order that has been made; nothing when there is none, once the user knows why. */
  async place(request: BookDto): Promise<BookReply | undefined> {
    const flights = this.flights();
    if (this.unanswered === flights) {
      if (!(await CoreHelper.ask(`上次提交没有得到回复，${doubt}。仍要再次提交吗？`)))
        return undefined;
    }
    this.unanswered = flights;
    try {
      const reply = await this.flightService.bookFlight(request);
      this.unanswered = '';
      if (reply?.TradeNo && reply.TradeNo !== '0') return reply;
      await CoreHelper.alert(reply?.Message || '订单未能生成，请稍后重试');
    } catch (failure) {
      if (failure instanceof Unanswered) {
        await CoreHelper.alert(`${failure.message || '网络错误'}。${doubt}。`);
      } else {
        this.unanswered = '';
        await CoreHelper.alert(failure);
      }
    }
    return undefined;
  }

  private flights(): string {
    return this.flightService
      .getBookInfos()
      .map(({ bookInfo }) => bookInfo?.id)
      .join();
  }
}
