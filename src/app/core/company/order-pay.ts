import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import type { OrderDetailEntity } from '~/core/orders/order-records';
import { isPayable } from '~/core/orders/order-rules';

/** What is asked of a company user's new order before it is paid. */
@Injectable({ providedIn: 'root' })
export class OrderPay {
  private readonly api = inject(ApiService);

  /** Whether a new order can be paid now. Where the server does not answer that, the order tells. */
  readonly checkPay = async (OrderId: string, IsShowLoading = true): Promise<boolean> => {
    try {
      const request = requestFor(Methods.checkPay, { OrderId }, { IsShowLoading });
      return !!(await this.api.getPromiseData(request));
    } catch {
      return this.isWaiting(OrderId, IsShowLoading);
    }
  };

  private async isWaiting(Id: string, IsShowLoading: boolean): Promise<boolean> {
    const request = requestFor('TmcApiOrderUrl-Order-Detail', { Id }, { IsShowLoading });
    const detail = await this.api
      .getPromiseData<OrderDetailEntity | null>(request)
      .catch(() => null);
    return !!detail?.Order && isPayable(detail.Order);
  }
}
