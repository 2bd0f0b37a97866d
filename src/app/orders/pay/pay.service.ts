import { Injectable } from '@angular/core';
import type { RequestEntity } from '~/core/api/request-entity';
import type { Amount } from '~/core/helper/money';

export interface PayWayItem {
  label: string;
  /** "ali", "wechat" and others. */
  value: string;
}

export interface PayWayOptions {
  paytypes: PayWayItem[];
  totalAmount: Amount;
  payTimeMinute: number;
  isAppendPayways?: boolean;
}

/** What the Alipay app answers. */
export interface AlipayResult {
  Number?: string;
  resultStatus?: string;
  result?: { alipay_trade_app_pay_response?: { out_trade_no?: string } };
  extendInfo?: string;
  memo?: string;
}

const notYet = () => Promise.reject(new Error('支付功能尚未开放'));

/** Runs the payment channels. */
@Injectable({ providedIn: 'root' })
export class PayService {
  /** Lets the user choose; nothing when he leaves. */
  readonly selectPayWay: (options: PayWayOptions) => Promise<PayWayItem | undefined> = notYet;

  /** Nothing when no payment was made here. */
  readonly alipay: (
    request: RequestEntity,
    returnPath: string,
  ) => Promise<AlipayResult | undefined> = notYet;

  /** The trade number; nothing when the payment goes on at another page. */
  readonly wechatpay: (
    request: RequestEntity,
    returnPath: string,
    callback?: (tradeNumber: string) => void,
  ) => Promise<string | undefined> = notYet;

  /** Asks whether a payment has completed; a truthy answer means paid. */
  readonly process: (request: RequestEntity) => Promise<unknown> = notYet;
}
