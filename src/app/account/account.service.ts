import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import type { AppConfig } from '~/core/api/app-config';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { userLoad } from '~/core/load/user-load';

/** The account as its owner sees it. */
export interface AccountInfoEntity {
  Name?: string;
  /** Empty when none is bound. */
  Mobile?: string;
  /** The number has been verified. */
  IsActiveMobile?: boolean;
  /** Empty when none is bound. */
  Email?: string;
  /** The address has been verified. */
  IsActiveEmail?: boolean;
}

/** One change of a balance. */
export interface AccountItemEntity {
  /** What it was for. */
  Name?: string;
  Remark?: string;
  /** When it was booked, as text. */
  InserTime?: string;
  Amount?: number | string;
}

/** Which items to load; the first page has neither `LastId` nor `LastTime`. */
export interface AccountItemsQuery {
  LastId: string;
  LastTime: string;
  /** The first day of the month, such as "2026-05-01". */
  Date: string;
  /** As for `getBalance`. */
  Type: string;
}

export interface AccountItemsPage {
  /** Sent with the request for the next page. */
  LastId?: string;
  LastTime?: string;
  Datas?: AccountItemEntity[];
}

/** The logged-in account: its record, its balances and its end. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly apiService = inject(ApiService);
  private readonly account = userLoad(() =>
    this.apiService.getPromiseData<AccountInfoEntity>(requestFor('ApiAccountUrl-Home-Get')),
  );

  /** The changes of a balance, whatever the reply's `Status`. */
  getItems(query: AccountItemsQuery): Observable<ResponseEntity<AccountItemsPage>> {
    return this.apiService.getResponse(requestFor('ApiAccountUrl-Home-GetItems', query));
  }

  /** Deletes the account on the server. The login here stays as it is. */
  logout(): Promise<unknown> {
    const request = requestFor('ApiAccountUrl-Home-Logout', undefined, { IsShowLoading: true });
    return this.apiService.getPromiseData(request);
  }

  /** A balance by its kind: "Integral" for points, "IntegralMms" and a shop's id for those there. */
  getBalance(kind = ''): Promise<number> {
    const data = kind ? { Type: kind } : {};
    return this.apiService.getPromiseData(requestFor('ApiAccountUrl-Home-GetBalance', data));
  }

  /** The app's settings; nothing when they cannot be had. */
  getSetting(): Promise<AppConfig | undefined> {
    return this.apiService.getAppConfig();
  }

  /** Loaded once for each user; with `force` anew. */
  getAccount(force = false): Promise<AccountInfoEntity> {
    return force ? this.account.fresh() : this.account.get();
  }

  /** After a change of what it holds. */
  forgetAccount(): void {
    this.account.forget();
  }
}
