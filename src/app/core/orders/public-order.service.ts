import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { RequestEntity } from '~/core/api/request-entity';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PayChannel } from '~/core/pay/pay-channel';
import type { AlipayResult, PayOptions } from '~/core/pay/pay-records';
import { PublicService } from '~/core/public/public.service';
import { ProductItemType } from '~/core/records/enums';
import type {
  AbolishHotelRequest,
  AbolishRequest,
  ExchangeTrip,
  ExchangeTripRequest,
  RefundFlightRequest,
} from './order-actions';
import type { OrderDetailEntity } from './order-records';
import { readOrderDetail } from './order-replies';
import { OrderServiceBase, type OrderServiceProfile } from './order-service.base';

/** Where a pay page sends the user of the partner's train app back to: it stands behind a "path=". */
const partnerReturn =
  'public-wait-payresult&kxrtrain=true&backRoute=public-order-list' +
  `&tabId=${ProductItemType.train}&unroutehome=true`;

/** The orders of individual users: every request names their travel company and their shop. */
@Injectable({ providedIn: 'root' })
export class PublicOrderService extends OrderServiceBase {
  private readonly publicService = inject(PublicService);
  protected override readonly profile: OrderServiceProfile = {
    group: 'TmcTouristOrderUrl',
    calls: this.publicService,
    payWaysTimeout: 10_000,
    isOnlyWayTaken: true,
    payOptions: (channel, label) => this.payOptions(channel, label),
  };

  override async getOrderDetailAsync(Id: string, IsShowLoading = true): Promise<OrderDetailEntity> {
    const reply = await firstValueFrom(this.getOrderDetail(Id, IsShowLoading));
    if (!reply.Status) throw reply.Message;
    return readOrderDetail(reply.Data ?? {});
  }

  /** What is needed to change a flight ticket. */
  getExchangeFlightTrip(ticket: ExchangeTripRequest): Promise<ExchangeTrip> {
    const { OrderId, TicketId: OrderFlightTicketId, ExchangeDate } = ticket;
    return this.publicService.getPromiseData(
      requestFor(
        'TmcApiOrderUrl-Order-ExchangeFlightInitalize',
        { OrderId, OrderFlightTicketId, ExchangeDate },
        { IsShowLoading: true },
      ),
    );
  }

  override async abolishOrder(data: AbolishRequest): Promise<unknown> {
    return super.abolishOrder({ ...data, Channel: await this.getChannel() });
  }

  override abolishHotelOrder(data: AbolishHotelRequest): Promise<unknown> {
    return this.cancel('Order-CancelOrderHotel', data);
  }

  override async refundFlightTicket(refund: RefundFlightRequest): Promise<unknown> {
    return super.refundFlightTicket({ ...refund, Channel: await this.getChannel() });
  }

  protected override alipayNumber({ result }: AlipayResult): string | undefined {
    return result?.alipay_trade_app_pay_response?.out_trade_no;
  }

  private async payOptions(channel: PayChannel, label?: string): Promise<Partial<PayOptions>> {
    const ids: Partial<RequestEntity> = {};
    await this.publicService.addTouristTmcMmsIds(ids as RequestEntity);
    // A link may have brought the company's id in other spellings, which requests take over.
    const fields = { tmcId: undefined, tmcid: undefined, TMCId: undefined, ...ids };
    if (channel === 'quickexpress') return { fields, data: { TmcId: ids['TmcId'] } };
    // Who has paid in WeChat is not to be sent away before he knows whether it worked.
    if (channel === 'wechat') return { fields, processFields: { IsRedirctNoAuthorize: false } };
    if (channel !== 'kxr') {
      const isPartnerTrain = CoreHelper.getQueryParamers()['kxrtrain'] === 'true';
      return { fields, ...(isPartnerTrain && { returnPath: partnerReturn }) };
    }
    return {
      fields,
      pageTitle: label || 'Mendora支付',
      ...(!CoreHelper.isApp() && { data: { returnurl: partnerReturn } }),
    };
  }
}
