import type { BookReply } from '~/core/company/book-reply';
import type { LogService } from '~/core/log/log.service';

/** Logs a reply that names no order though the call went well. */
export function logMissingOrder(
  log: LogService,
  Method: string | undefined,
  reply: BookReply | null,
  product = '',
): void {
  if (reply?.TradeNo !== '0') return;
  const Tag = `${product}订单下单异常 返回的订单号${reply.TradeNo}`;
  log.addException({ Tag, Error: reply, Method, Message: reply.Message });
}
