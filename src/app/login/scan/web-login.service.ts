import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { ApiCoreService } from '~/core/api/api-core.service';
import { ApiService } from '~/core/api/api.service';
import { getTicketName } from '~/core/api/stamp';
import { withQuery } from '~/core/api/system-hosts';
import { timeLimit } from '~/core/api/time-limit';
import { getTicket } from '~/core/helper/ticket';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';

/** So long the overlay stays when the answer is there, or it would only flash up. */
const overlayTime = 200;

/** Requests that a scanned code leads to. They go past the signed road: the pages stand on web sites. */
@Injectable({ providedIn: 'root' })
export class WebLoginService {
  private readonly http = inject(HttpClient);
  private readonly core = inject(ApiCoreService);
  private readonly apiService = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly identity = currentIdentity();

  /**
   * Logs the user in on the web site that showed the code. False when nobody is logged in here;
   * rejects with the reason when the site refuses.
   */
  async authorize(address: string): Promise<boolean> {
    if (!this.identity()?.Ticket) return false;
    const query = {
      [getTicketName()]: getTicket(),
      datatype: 'json',
      'x-requested-with': 'XMLHttpRequest',
    };
    this.apiService.showLoadingView({ msg: '正在授权登录...' });
    try {
      const reply = await this.get<{ TicketId?: string; Message?: string } | null>(
        withQuery(address, query),
      );
      if (!reply?.TicketId) throw reply?.Message;
      this.identityService.changeIdentity({ WebTicket: reply.TicketId });
      return true;
    } catch (failure) {
      throw await this.core.reasonFor(failure);
    } finally {
      setTimeout(() => this.apiService.hideLoadingView(), overlayTime);
    }
  }

  /** Whether an address answers the app with JSON, as the pages made for its frames do. */
  async isForFrame(address: string): Promise<boolean> {
    return this.get(address).then(
      () => true,
      () => false,
    );
  }

  private get<T>(address: string): Promise<T> {
    return firstValueFrom(this.http.get<T>(address).pipe(timeout(timeLimit())));
  }
}
