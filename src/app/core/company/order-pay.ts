import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';

/** What is asked of a company user's new order before it is paid. */
@Injectable({ providedIn: 'root' })
export class OrderPay {
  private readonly api = inject(ApiService);

  /** Whether a new order can be paid now; when the server cannot tell, it cannot. */
  readonly checkPay = async (OrderId: string, IsShowLoading = true): Promise<boolean> => {
    try {
      return !!(await this.api.getPromiseData(
        requestFor(Methods.checkPay, { OrderId }, { IsShowLoading }),
      ));
    } catch {
      return false;
    }
  };
}
