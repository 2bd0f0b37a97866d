import type { RequestEntity } from '~/core/api/request-entity';
import type { Amount } from '~/core/helper/money';
import type { PayWayItem } from './pay-way';

export interface PayWayOptions {
  /** The ways on offer. */
  paytypes?: PayWayItem[];
  totalAmount: Amount;
  /** The minutes left to pay; without them nothing counts down. */
  payTimeMinute?: number;
  /** False: only the ways on offer, not the host's own. */
  isAppendPayways?: boolean;
}

/** What the Alipay app answers. */
export interface AlipayResult {
  /** The trade number, as the server gave it. */
  Number?: string;
  /** "9000" means paid. */
  resultStatus?: string;
  result?: { alipay_trade_app_pay_response?: { out_trade_no?: string } };
  extendInfo?: unknown;
  memo?: string;
}

/** Something that happened while paying, for the user to read at the end. */
export interface PayMessage {
  timeStamp: number;
  message: string;
  remark: string;
}

/** A payment on a page of its channel. */
export interface PayPageOptions {
  tradeNo?: string;
  key?: string;
  method?: string;
  /** Further fields: of the request, and of its `Data`. */
  formData?: { inReq?: Partial<RequestEntity>; inReqData?: Record<string, unknown> };
  header_bar_title?: string;
}

/** Who is paid for what: all that differs between the orders of one channel. */
export interface PayOptions {
  readonly createMethod: string;
  readonly processMethod: string;
  /** Empty where `data` tells what is paid. */
  readonly orderId?: string;
  /** The part of the order to pay; empty for all of it. */
  readonly key?: string;
  /** Go on every request beside its `Data`. */
  readonly fields?: Partial<RequestEntity>;
  /** Go into the `Data` of the request that starts the payment. */
  readonly data?: Readonly<Record<string, unknown>>;
  /** Go on the question after the result alone. */
  readonly processFields?: Partial<RequestEntity>;
  /** What the question after the result asks with besides the trade number and the channel. */
  readonly processData?: (tradeNo: string) => Readonly<Record<string, unknown>>;
  /** The screen to which the page for phones leads back. */
  readonly returnPath?: string;
  /** The title over a pay page. */
  readonly pageTitle?: string;
  /** The trade number that an answer of the Alipay app proves. */
  readonly alipayNumber: (answer: AlipayResult) => string | undefined;
  /** What has been paid so far: the pay pages of some channels don't tell how they ended. */
  readonly paidAmount?: () => Promise<Amount>;
}
