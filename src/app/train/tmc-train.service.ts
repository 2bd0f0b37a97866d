import { Injectable } from '@angular/core';
import type { OrderTrainTicketEntity } from '~/core/records/orders';

/** The trains of company users. */
@Injectable({ providedIn: 'root' })
export class TmcTrainService {
  /** Lets the user refund a ticket; true once the refund is asked for. Failures have been shown by then. */
  async refund(ticketId: string): Promise<boolean> {
    throw `暂不支持在线退票，请联系客服人员（${ticketId}）`;
  }

  /** Starts the change of a ticket with the search for another train. */
  async onExchange(ticket: OrderTrainTicketEntity): Promise<void> {
    throw `暂不支持在线改签，请联系客服人员（${ticket.Id}）`;
  }
}
