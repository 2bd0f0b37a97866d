import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  finalize,
  firstValueFrom,
  from,
  map,
  Observable,
  of,
  skip,
  switchMap,
  timeout,
} from 'rxjs';
import { ApiCoreService } from '~/core/api/api-core.service';
import { AppSettings } from '~/core/api/app-settings';
import { methodUrl, proxyUrl } from '~/core/api/method-url';
import { NetworkService } from '~/core/api/network.service';
import { RequestEntity } from '~/core/api/request-entity';
import { ResponseEntity } from '~/core/api/response-entity';
import { timeLimit } from '~/core/api/time-limit';
import { CoreHelper } from '~/core/helper/core-helper';
import { refuseTicket } from '~/core/helper/ticket';
import { SharedLoad } from '~/core/load/shared-load';
import { LoadingRegistry } from '~/core/loading/loading-registry';
import { IdentityEntity } from '~/core/records/people';
import { goLogin } from './go-login';
import { isLoggedIn } from './roles';

/** Between two questions whether the account has logged in elsewhere. */
const checkTime = 120_000;

/** How a device logs in; all of it may be left out. */
export interface DeviceLogin {
  /** The device's id; the phone's own by default. */
  readonly device?: string;
  /** Shows the loading overlay with this text. */
  readonly loadingMsg?: string;
  /** Where logins go, in place of the address of their method. */
  readonly url?: string;
}

const userOf = (identity: IdentityEntity | null): string =>
  JSON.stringify([identity?.Id ?? '', identity?.Numbers ?? {}]);

const isSomebody = (identity?: IdentityEntity | null): identity is IdentityEntity =>
  !!identity?.Ticket && !!identity.Id;

/**
 * Knows who is logged in. At start there may be a ticket alone: the first who asks fetches the
 * identity behind it. A failed fetch means nobody, and the next who asks tries again.
 */
@Injectable({ providedIn: 'root' })
export class IdentityService {
  private readonly core = inject(ApiCoreService);
  private readonly settings = inject(AppSettings);
  private readonly loading = inject(LoadingRegistry);
  private readonly network = inject(NetworkService);

  private readonly identitySource = new BehaviorSubject<IdentityEntity | null>({
    Ticket: CoreHelper.getTicket(),
    Name: CoreHelper.getStorage('loginname', ''),
  });
  private readonly fetching = new SharedLoad(
    (ticket: string, isShowLoading: boolean) =>
      firstValueFrom(this.checkTicket(ticket, isShowLoading)),
    { keep: false },
  );
  private readonly knowing = new SharedLoad(() => this.askUntilKnown(), { keep: false });
  private readonly asking = new SharedLoad(() => this.fetchOrSayWhy(), { keep: false });
  private readonly checking = new SharedLoad(() => this.checkElsewhere(), { keep: false });
  private readonly deviceLogin = new SharedLoad((way: DeviceLogin) => this.loginDevice(way), {
    keep: false,
    key: () => 0,
  });
  /** Gave an identity without `Id`; asking again would not end. */
  private idlessTicket?: string;
  private checkTimer?: ReturnType<typeof setTimeout>;

  /** The current identity at once, then every change; a renewed ticket counts as one. */
  getIdentitySource(): Observable<IdentityEntity | null> {
    return this.identitySource.asObservable();
  }

  /**
   * Emits when somebody else is logged in, or the same person with other numbers (another company).
   * What was loaded for the former user is forgotten here, not at a renewed ticket.
   */
  getUserChange(): Observable<void> {
    return this.identitySource.pipe(
      map(userOf),
      distinctUntilChanged(),
      skip(1),
      map(() => undefined),
    );
  }

  /** Whether somebody is logged in; a ticket alone is looked up first. */
  getStatus(): Observable<boolean> {
    return this.identitySource.pipe(
      switchMap((identity) =>
        identity?.Ticket && !identity.Id && identity.Ticket !== this.idlessTicket
          ? from(this.checkTicketAsync(identity.Ticket))
          : of(identity),
      ),
      map(isSomebody),
    );
  }

  /** Who is logged in, looked up if need be. Says why when that fails, and gives nobody. */
  async getIdentityAsync(): Promise<IdentityEntity | null> {
    const identity = this.identitySource.value;
    if (isSomebody(identity) && identity.Id !== '0') return identity;
    return this.ticket ? this.asking.get() : null;
  }

  /**
   * The same, but only an answer of the server says that there is nobody: until it can be asked, the
   * user is told why. For whatever would otherwise send him to log in.
   */
  whoIsThere(): Promise<IdentityEntity | null> {
    return this.knowing.get();
  }

  /** Asks the server whom a ticket belongs to, and sets that identity; null on any failure. */
  checkTicketAsync(ticket = '', isShowLoading = true): Promise<IdentityEntity | null> {
    return this.fetching.get(ticket || this.ticket, isShowLoading).catch(() => null);
  }

  /** One such question, asked when subscribed; it fails with the text for the user. */
  checkTicket(given = '', isShowLoading = true): Observable<IdentityEntity | null> {
    const ticket = given || this.ticket; // without any the device logs in first
    const method = 'ApiHomeUrl-Identity-Get';
    let asked: string;
    const lookUp = defer(() => {
      asked = CoreHelper.getTicket();
      const request = identityRequest(method, { Ticket: ticket }, isShowLoading);
      return this.core.postForm<ResponseEntity<IdentityEntity>>(proxyUrl(), request);
    }).pipe(
      switchMap(async (reply) => {
        const identity = reply?.Data ?? null;
        const isSettled = CoreHelper.getTicket() !== asked; // by a logout or another login
        if (isSettled || (!isLoggedIn(identity) && refuseTicket(ticket)))
          return this.whoIsThereNow(isShowLoading);
        if (!identity?.Id) this.idlessTicket = identity?.Ticket ?? undefined;
        this.setIdentity(identity);
        return identity;
      }),
    );
    const byDevice = defer(() => this.tryAutoLogin()).pipe(
      switchMap(({ Status, Data }) =>
        Status && Data?.Ticket && Data.Id !== '0' ? of(Data) : lookUp,
      ),
    );
    return defer(() => {
      this.loading.setLoading({ reqId: method, isShowLoading });
      return ticket ? lookUp : byDevice;
    }).pipe(
      timeout(timeLimit()),
      catchError((failure) => this.explain(failure)),
      finalize(() => this.loading.setLoading({ reqId: method })),
    );
  }

  setIdentity(identity: IdentityEntity | null): void {
    if (identity?.Ticket) CoreHelper.setTicket(identity.Ticket);
    this.identitySource.next(identity);
  }

  /** Changes the current identity, whose ticket another tab may have renewed. */
  changeIdentity(change: Partial<IdentityEntity>): void {
    this.setIdentity({ ...this.identitySource.value, Ticket: this.ticket, ...change });
  }

  removeIdentity(): void {
    CoreHelper.setTicket('');
    const identity = this.identitySource.value;
    this.setIdentity(identity && { ...identity, Ticket: null, Id: null });
  }

  /** Logs in by the device: sets the identity and keeps its new token. */
  tryAutoLogin(way: DeviceLogin = {}): Promise<ResponseEntity<IdentityEntity>> {
    return this.deviceLogin.get(way);
  }

  /** The address of the message socket, asked for at the given address; null without one. */
  getWebSocketUrl(url: string): Observable<ResponseEntity<{ Url?: string }> | null> {
    if (!url) return of(null);
    const request = identityRequest('ApiHomeUrl-Identity-GetWebSocketUrl', {}, true);
    return this.core
      .postForm<ResponseEntity<{ Url?: string }>>(url, request, { limit: timeLimit() })
      .pipe(catchError((failure) => this.explain(failure)));
  }

  /**
   * Asks whether the account has logged in elsewhere: then says so and logs out; else asks again
   * every two minutes. A failed question ends that without a word.
   */
  identityCheck(): Promise<void> {
    return this.checking.get();
  }

  /** The login type that the server knows this host by. */
  getLoginType(): string {
    return CoreHelper.getCurrentPlatform();
  }

  /** Where an identity call goes, also written into it; nothing when the settings don't tell. */
  async getUrl(request: RequestEntity): Promise<string | undefined> {
    if (!request.IsForward) request.Url ||= methodUrl(request.Method, this.settings.held);
    return request.Url;
  }

  /** Another tab may have renewed it since the identity came. */
  private get ticket(): string {
    return CoreHelper.getTicket() || this.identitySource.value?.Ticket || '';
  }

  private async whoIsThereNow(isShowLoading: boolean): Promise<IdentityEntity | null> {
    const identity = this.identitySource.value;
    const Ticket = CoreHelper.getTicket();
    if (!Ticket || identity?.Id) return identity;
    this.identitySource.next({ ...identity, Ticket });
    return this.fetching.get(Ticket, isShowLoading);
  }

  private async askUntilKnown(): Promise<IdentityEntity | null> {
    for (;;) {
      const identity = this.identitySource.value;
      if (isSomebody(identity) && identity.Id !== '0') return identity;
      const { ticket } = this;
      if (!ticket || ticket === this.idlessTicket) return null;
      try {
        const found = await this.fetching.get(ticket, true);
        return isSomebody(found) ? found : null;
      } catch (failure) {
        await this.network.waitForAnotherTry(failure);
      }
    }
  }

  private async fetchOrSayWhy(): Promise<IdentityEntity | null> {
    try {
      return await this.fetching.get(this.ticket, true);
    } catch (failure) {
      void CoreHelper.alert(failure);
      return null;
    }
  }

  private async checkElsewhere(): Promise<void> {
    clearTimeout(this.checkTimer);
    if (!isSomebody(this.identitySource.value) || !CoreHelper.getTicket()) return;
    const data = { LoginType: this.getLoginType() };
    const request = identityRequest('ApiHomeUrl-Identity-Check', data, true);
    const url = await this.getUrl(request);
    if (!url) return;
    const { ticket } = this;
    try {
      const reply = await firstValueFrom(
        this.core.postForm<ResponseEntity>(url, request, {
          tail: false,
          limit: timeLimit(),
        }),
      );
      if (reply.Status && ticket === this.ticket) await this.leave(reply.Message);
      else this.checkTimer = setTimeout(() => void this.identityCheck(), checkTime);
    } catch (error) {
      console.error('Identity check', error);
    }
  }

  private async leave(reason?: string): Promise<void> {
    CoreHelper.preventAutoLogin = true;
    await CoreHelper.alert(reason, true, '确定');
    this.removeIdentity();
    await goLogin({ queryParams: { preventAutoLogin: true } });
  }

  private async explain(failure: unknown): Promise<never> {
    throw await this.core.reasonFor(failure);
  }

  private async loginDevice(way: DeviceLogin): Promise<ResponseEntity<IdentityEntity>> {
    await this.settings.getAppConfig();
    const ticket = CoreHelper.getTicket();
    const request = new RequestEntity();
    request.Method = 'ApiLoginUrl-Home-DeviceLogin';
    request.Url = way.url;
    request.IsShowLoading = !!way.loadingMsg;
    request.LoadingMsg = way.loadingMsg;
    request.Data = {
      Device: way.device ?? (await CoreHelper.getDeviceId()),
      Token: CoreHelper.getStorage('loginToken'),
    };
    const url = await this.core.getUrl(request);
    const reply = await firstValueFrom(this.core.postSigned<IdentityEntity>(url, request));
    if (CoreHelper.getTicket() !== ticket) {
      // The user has logged in or out himself meanwhile.
      const Data = this.identitySource.value ?? undefined;
      return { Status: isSomebody(Data), Data };
    }
    if (reply?.Status && reply.Data) {
      CoreHelper.setStorage('loginToken', reply.Data.Token ?? null);
      // The phone's own user must not go on with what another one, whom a link logged in, has begun.
      const { Id = '0' } = this.identitySource.value ?? {};
      if (Id && Id !== '0' && Id !== reply.Data.Id) return { Status: true };
      this.setIdentity(reply.Data);
    }
    return reply;
  }
}

function identityRequest(Method: string, Data: object, IsShowLoading: boolean): RequestEntity {
  return Object.assign(new RequestEntity(), { IsShowLoading, Method, Data });
}
