import { DestroyRef, inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { givenPage } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { type Amount, amountText } from '~/core/helper/money';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { pollUntil } from '~/core/time/poll';
import { AlipayChannel } from './alipay-channel';
import { untilClosed } from './back-from-app';
import { createRequest } from './create-request';
import { type Doubt, doubtOf, doubtsAbout, isOutdated, remember, subjectOf } from './doubts';
import { type PayChannel, payChannelOf, PayChannelType } from './pay-channel';
import { PayCompComponent, PayCompEnComponent } from './pay-comp/pay-comp.component';
import { payMessage } from './pay-message';
import { isUnpaid, payMobile } from './pay-mobile';
import { PayPages } from './pay-pages';
import type { PayPageOptions, PayOptions, PayWayOptions } from './pay-records';
import type { PayWayItem } from './pay-way';
import { WechatChannel } from './wechat-channel';

export type { AlipayResult, PayOptions, PayWayOptions } from './pay-records';

/** What a channel says of a payment. */
interface Trade {
  readonly number?: string;
  /** The user has been told that it failed. */
  readonly isDenied?: boolean;
}

/** Who is only told that something failed pays again. */
const unconfirmed = '支付结果尚未确认，请稍后到订单列表查看';

const confirming = '正在确认支付结果';

/** Runs the payment channels, on every host, and asks the server what came of it. */
@Injectable({ providedIn: 'root' })
export class PayService {
  private readonly api = inject(ApiService);
  private readonly overlays = inject(Overlays);
  private readonly lang = inject(LangService);
  private readonly pages = inject(PayPages);
  private readonly appLife = inject(DestroyRef);
  private readonly wish = new SingleRun();
  private readonly payment = new SingleRun();

  /** True from the tap to the result, whatever screen shows meanwhile. */
  readonly isPaying = this.wish.running;

  readonly channelOf = payChannelOf;
  readonly alipay = inject(AlipayChannel).pay;
  readonly wechatpay = inject(WechatChannel).pay;
  readonly payMobile = payMobile;
  readonly addPayMessage = payMessage;
  readonly IcbcPay = this.pages.payIcbc;
  readonly kxrPay = this.pages.payPartner;

  /** One wish to pay at a time, from the tap to the result; another one meanwhile is not paid. */
  async payOnce(pay: () => Promise<boolean>): Promise<boolean> {
    return (await this.wish.run(pay)) ?? false;
  }

  /** Lets the user choose; nothing when he leaves. */
  selectPayWay(
    { paytypes: payWays, totalAmount, payTimeMinute, isAppendPayways }: PayWayOptions,
    chooser = this.lang.isEn ? PayCompEnComponent : PayCompComponent,
  ): Promise<PayWayItem | undefined> {
    return this.overlays.popover<PayCompComponent, PayWayItem>(
      chooser,
      { payWays, totalAmount: amountText(totalAmount), payTimeMinute, isAppendPayways },
      { backdropDismiss: false },
    );
  }

  /** Asks whether a payment has completed; a truthy answer means paid. */
  process(request: RequestEntity): Promise<unknown> {
    return this.api.getPromiseData(request);
  }

  /**
   * Pays an order through one channel. True only when the server confirms it; what went wrong has been
   * shown by then. While one payment is under way no other starts; after one without a confirmation
   * the user is not charged again unasked.
   */
  async runPayChannel(channel: PayChannel, options: PayOptions): Promise<boolean> {
    const pay = async () => (await this.settleDoubt(options)) ?? this.channels[channel](options);
    return (await this.payment.run(pay)) ?? false;
  }

  /** Pays by what the server settles alone, as points. Without an answer the payment is in doubt, too. */
  async payAtOnce(options: PayOptions, send: () => Promise<ResponseEntity>): Promise<boolean> {
    const pay = async () => (await this.settleDoubt(options)) ?? this.settled(options, send);
    return (await this.payment.run(pay)) ?? false;
  }

  /** The question before an order is given up: who may have paid it has to know. */
  async cancelQuestion(options: PayOptions, question: string): Promise<string> {
    await this.findArrived(options);
    const isInDoubt = doubtsAbout(options).length > 0;
    return isInDoubt ? `上次支付的结果尚未确认，您可能已经付款。\n${question}` : question;
  }

  /** Whether a payment that was in doubt has arrived by now; then it is in doubt no more. */
  async hasArrived(options: PayOptions): Promise<boolean> {
    const subject = await this.findArrived(options);
    if (subject) remember(subject);
    return !!subject;
  }

  /** Whether the former payment has arrived by now, or is the last one; nothing when another may start. */
  private async settleDoubt(options: PayOptions): Promise<boolean | undefined> {
    const arrived = await this.findArrived(options);
    if (arrived) {
      remember(arrived);
      const isSame = arrived === subjectOf(options);
      // Of an order and its insurance the one may still be due when the other is paid.
      await CoreHelper.alert(
        isSame ? '上次的支付已成功，无需再次支付' : '上次的支付已成功，请确认订单后再支付其余部分',
      );
      return isSame;
    }
    if (!doubtsAbout(options).length) return undefined;
    const question = '上次支付的结果尚未确认，再次支付可能会重复扣款。仍要支付吗？';
    return (await CoreHelper.ask(question)) ? undefined : false;
  }

  /** What was paid for by a payment in doubt that has arrived. The doubts that are over end here. */
  private async findArrived(options: PayOptions): Promise<string | undefined> {
    for (const [subject, doubt] of doubtsAbout(options)) {
      const isPaid = await this.isCompleted(options, doubt).catch(() => undefined);
      if (isPaid) return subject;
      if (isPaid === false && isOutdated(doubt)) remember(subject);
    }
    return undefined;
  }

  private async isCompleted(options: PayOptions, doubt: Doubt): Promise<boolean> {
    if (doubt.OutTradeNo) {
      return !!(await this.process(queryOf(options, { ...doubt, at: undefined })));
    }
    return Number(await options.paidAmount?.()) > (doubt.paidBefore ?? Infinity);
  }

  private async settled(
    options: PayOptions,
    send: () => Promise<ResponseEntity>,
  ): Promise<boolean> {
    const subject = subjectOf(options);
    remember(subject, {});
    const { Status, Message, Data } = await send().catch((failure: unknown) => {
      throw `${CoreHelper.reasonOf(failure)}。${unconfirmed}`;
    });
    remember(subject);
    if (!Status) throw Message;
    return !!Data;
  }

  private readonly channels: Record<PayChannel, (options: PayOptions) => Promise<boolean>> = {
    ali: (options) =>
      this.confirmed(options, PayChannelType.Ali, async (request, showPage) => {
        const answer = await this.alipay(request, options.returnPath ?? '', showPage);
        return {
          number: answer && options.alipayNumber(answer),
          isDenied: isUnpaid(answer?.resultStatus),
        };
      }),

    wechat: (options) =>
      this.confirmed(options, PayChannelType.Wechat, async (request, showPage) => {
        let isDenied = false;
        const deny = () => (isDenied = true);
        const path = options.returnPath ?? '';
        const number = await this.wechatpay(request, path, showPage, deny);
        return { number, isDenied };
      }),

    quickexpress: (options) =>
      this.onPage(options, async () => {
        const request = {
          ...createRequest(options, String(PayChannelType.QuickExpress)),
          IsShowLoading: true,
        };
        const { Url } = (await this.api.getPromiseData<{ Url?: string } | null>(request)) ?? {};
        if (Url) await CoreHelper.openUrlPage(givenPage(Url), { isEnableCheckIfCanBack: false });
        return !!Url;
      }),

    icbc: (options) =>
      this.onPage(options, () =>
        untilClosed((onBrowserClose) => this.IcbcPay({ ...pageOptions(options), onBrowserClose })),
      ),

    kxr: (options) => this.leaveFor(options, () => this.kxrPay(pageOptions(options))),
  };

  /** Pays, then asks the server by the trade number; after a page for phones, by what it has got. */
  private async confirmed(
    options: PayOptions,
    type: PayChannelType,
    pay: (request: RequestEntity, showPage: typeof payMobile) => Promise<Trade>,
  ): Promise<boolean> {
    const Type = String(type);
    let isPaidOnPage = false;
    const showPage: typeof payMobile = async (request, path) => {
      const show = () => payMobile(request, path);
      if (CoreHelper.isApp()) isPaidOnPage = await this.onPage(options, show);
      else await this.leaveFor(options, show);
      return isPaidOnPage;
    };
    try {
      const { number: OutTradeNo, isDenied } = await pay(createRequest(options, Type), showPage);
      if (!OutTradeNo) return isPaidOnPage;
      const trade = { OutTradeNo, Type, ...options.processData?.(OutTradeNo) };
      if (!isDenied) remember(subjectOf(options), trade);
      const isPaid = await this.process(queryOf(options, trade)).catch((failure: unknown) => {
        throw isDenied ? failure : `${CoreHelper.reasonOf(failure)}。${unconfirmed}`;
      });
      if (isPaid) remember(subjectOf(options));
      else if (!isDenied) await CoreHelper.alert(unconfirmed);
      return !!isPaid;
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }

  /** Pays on a page that does not tell how it ended: paid is what the server has got since. */
  private async onPage(options: PayOptions, showPage: () => Promise<boolean>): Promise<boolean> {
    const { paidAmount } = options;
    try {
      const before = await this.paidBefore(options);
      if (!(await this.inDoubt(options, before, showPage))) return false;
      const isPaid = !!paidAmount && (await this.hasCome(paidAmount, before));
      if (isPaid) remember(subjectOf(options));
      else await CoreHelper.alert(unconfirmed);
      return isPaid;
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }

  /** Leaves the app for a page that leads back to it: nobody waits here for its end. */
  private async leaveFor(options: PayOptions, leave: () => Promise<boolean>): Promise<boolean> {
    return this.inDoubt(options, await this.paidBefore(options), leave);
  }

  /** What has been paid so far, where the server tells. */
  private async paidBefore({ paidAmount }: PayOptions): Promise<number | undefined> {
    if (!paidAmount) return undefined;
    this.api.showLoadingView({ msg: '' });
    return Number(await paidAmount().finally(() => this.api.hideLoadingView()));
  }

  /** The doubt begins before the page shows: the app may be started anew over it. */
  private async inDoubt(
    options: PayOptions,
    paidBefore: number | undefined,
    showPage: () => Promise<boolean>,
  ): Promise<boolean> {
    const subject = subjectOf(options);
    const former = doubtOf(subject);
    remember(subject, { paidBefore });
    let isShown = false;
    try {
      isShown = await showPage();
    } finally {
      remember(subject, isShown ? { paidBefore } : former);
    }
    return isShown;
  }

  private async hasCome(paidAmount: () => Promise<Amount>, before = 0): Promise<boolean> {
    this.api.showLoadingView({ msg: confirming });
    return pollUntil({
      check: async () => Number(await paidAmount()) > before,
      everyMs: 3000,
      maxChecks: 6,
      screen: this.appLife,
    }).finally(() => this.api.hideLoadingView());
  }
}

/** What came of a payment. */
const queryOf = (
  { processMethod, fields, processFields }: PayOptions,
  trade: object,
): RequestEntity =>
  requestFor(processMethod, trade, {
    Version: '2.0',
    IsShowLoading: true,
    LoadingMsg: confirming,
    ...fields,
    ...processFields,
  });

const pageOptions = (options: PayOptions): PayPageOptions => ({
  method: options.createMethod,
  tradeNo: options.orderId,
  key: options.key,
  formData: { inReq: options.fields, inReqData: options.data },
  header_bar_title: options.pageTitle,
});
