import { inject, Injectable } from '@angular/core';
import {
  defer,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  from,
  map,
  Observable,
  retry,
  skip,
  switchMap,
  timer,
} from 'rxjs';
import { ApiCoreService } from '~/core/api/api-core.service';
import { ApiService } from '~/core/api/api.service';
import { proxyUrl } from '~/core/api/method-url';
import { requestFor } from '~/core/api/request';
import { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { copyStartQuery, wholeQuery } from '~/core/api/stamp';
import { withQuery } from '~/core/api/system-hosts';
import { timeLimit } from '~/core/api/time-limit';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { BookingRegistry } from '~/core/booking-registry';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { goLogin } from '~/core/identity/go-login';
import { IdentityService } from '~/core/identity/identity.service';
import { SharedLoad } from '~/core/load/shared-load';
import type { LoadingState } from '~/core/loading/loading-registry';
import { Overlays } from '~/core/overlays';
import type { IdentityEntity } from '~/core/records/people';
import { stillHere } from '~/core/screen/still-here';
import type { CodeReply } from '~/core/time/code-reply';
import { within } from '~/core/time/within';
import { type BindingDue, DeviceBinding, deviceFields } from './device-binding';
import { runForcedActions } from './forced-actions';

/** How long a wanted page waits to hear whether the account knows the phone. */
const patience = 5000;

/** How `autoLogin` goes about it. */
export interface AutoLogin {
  /** Stands for the device's id outside the installed app. */
  deviceId?: string;
  /** Shows the loading overlay with this text. */
  loadingMsg?: string;
  /** Ignores the address that the settings give for logins. */
  bypassConfigLoginUrl?: boolean;
}

/**
 * Logs users in and out. From its first use on, every login opens the socket for messages; without
 * an address for that, the account is checked for logins elsewhere from time to time.
 */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly apiService = inject(ApiService);
  private readonly core = inject(ApiCoreService);
  private readonly identityService = inject(IdentityService);
  private readonly devices = inject(DeviceBinding);
  private readonly overlays = inject(Overlays);
  private readonly bookings = inject(BookingRegistry);
  private readonly identity = currentIdentity();

  private readonly deviceLogin = new SharedLoad((way: AutoLogin) => this.loginByDevice(way), {
    keep: false,
    key: () => 0,
  });
  private readonly leaving = new SharedLoad(() => this.leave(), { keep: false });
  private readonly forcing = new SharedLoad(() => runForcedActions(this.overlays), { keep: false });
  /** The page that the user wanted before he had to log in. */
  private wantedPage = '';
  /** What the account needs to know the device from which the user has logged in. */
  private deviceCheck?: Promise<BindingDue | undefined>;

  /** Sent with a request for an image code. */
  imageValue = '';

  readonly getDeviceIsBinded = this.devices.getDeviceIsBinded;
  readonly bindDevice = this.devices.bindDevice;

  constructor() {
    // What one user wanted to see opens for nobody else who logs in after him.
    this.identityService
      .getIdentitySource()
      .pipe(
        map((identity) => identity?.Id),
        filter((id) => !!id && id !== '0'),
        distinctUntilChanged(),
        skip(1),
      )
      .subscribe(() => CoreHelper.setToPageAfterAuthorize(undefined));
    this.identityService
      .getIdentitySource()
      .pipe(
        filter((identity) => !!identity?.Ticket && !!identity.Id),
        switchMap(() =>
          defer(() => this.findSocket()).pipe(retry({ delay: () => this.checkMeanwhile() })),
        ),
      )
      .subscribe((url) => {
        if (url) this.apiService.setWebSocket(url);
        else void this.identityService.identityCheck();
      });
  }

  /** Sends a login; emits the identity, or fails with the text for the user. */
  login(method: string, request = new RequestEntity()): Observable<IdentityEntity> {
    return defer(() => from(this.send(method, request)));
  }

  loginByPassword(Name: string, Password: string, IsShowLoading = false): Promise<IdentityEntity> {
    return this.loginFromDevice('ApiLoginUrl-Home-Login', { Name, Password }, IsShowLoading);
  }

  loginByMobile(Mobile: string, Code: string, IsShowLoading = false): Promise<IdentityEntity> {
    return this.loginFromDevice('ApiLoginUrl-Home-MobileLogin', { Mobile, Code }, IsShowLoading);
  }

  /** With a code from the installed WeChat app. */
  loginByWechat(Code: string): Promise<IdentityEntity> {
    return this.loginFromDevice('ApiLoginUrl-Home-WechatLogin', { SdkType: 'App', Code }, true);
  }

  /** Logs in the user whom a partner's app hands over in the start-up query. */
  async loginByPartner(): Promise<IdentityEntity> {
    const mp = encodeURIComponent(CoreHelper.getQueryParamers()['mp'] ?? '');
    const request = requestFor('ApiLoginUrl-Home-DorvLogin', { mp });
    const skip = ['Url', 'IsShowLoading'];
    const reply = await firstValueFrom(
      this.core.postForm<ResponseEntity<IdentityEntity>>(proxyUrl(), request, {
        skip,
        limit: timeLimit(),
      }),
    ).catch(async (failure) => {
      throw (await this.core.reasonFor(failure)) || '登录失败';
    });
    CoreHelper.removeQueryParamers('mp');
    if (!reply.Status || !reply.Data) throw reply.Message || '登录失败';
    this.identityService.setIdentity(reply.Data);
    return reply.Data;
  }

  /** Logs a bound phone in without a word to the user; false when that does not work. */
  async autoLogin(way: AutoLogin = {}): Promise<boolean> {
    if (CoreHelper.preventAutoLogin) return false;
    const isWanted =
      CoreHelper.isApp() && !this.identity()?.Ticket && CoreHelper.getIsReadPrivacy();
    return (isWanted || CoreHelper.CONFIG.mockProBuild) && this.deviceLogin.get(way);
  }

  /**
   * Leaves for the home of the user's role after a login. With `checkDevice` a phone that the account
   * does not know yet is asked to be bound.
   */
  async enterApp({ checkDevice = false } = {}): Promise<void> {
    const page = CoreHelper.getToPageAfterAuthorize(); // every protected screen replaces it
    this.want(page ? withQuery(page.path, page.queryParams ?? {}) : '');
    CoreHelper.setToPageAfterAuthorize(undefined);
    this.deviceCheck = checkDevice && CoreHelper.isApp() ? this.checkIsDeviceBinded() : undefined;
    await CoreHelper.goRoot('');
  }

  /**
   * Opens the page that the user wanted before he had to log in, once, and only while he is still at the
   * home. For homes, after their checks. A phone that the account does not know is bound first; told so
   * too late, the user is asked when he comes home again.
   */
  async openWantedPage(): Promise<void> {
    const isHere = stillHere();
    const check = Promise.resolve(this.deviceCheck);
    const due = await (this.wantedPage ? within(patience, check, () => undefined) : check);
    const Path = this.wantedPage;
    this.dropWantedPage();
    if (!isHere()) return;
    if (due && this.deviceCheck) {
      this.deviceCheck = undefined;
      this.want(Path); // for who comes back; else that screen leads there
      const queryParams = { IsActiveMobile: `${!!due.IsActiveMobile}`, Mobile: due.Mobile, Path };
      await CoreHelper.open('account-bind', queryParams);
    } else if (Path && Path !== CoreHelper.Router.url) await CoreHelper.go(Path);
  }

  /** For who has gone on, there or elsewhere: it never opens later. */
  dropWantedPage(): void {
    this.want('');
  }

  /** What a home begins with: what the server forces on the user, then the page that he wanted. */
  async arriveHome(): Promise<void> {
    const isHere = stillHere();
    await this.checkIfForceAction();
    if (isHere()) await this.openWantedPage();
    else this.dropWantedPage();
  }

  /** Asks for an SMS code to log in with; the whole reply. */
  sendMobileCode(Mobile: string, ImageCode?: string): Observable<ResponseEntity<CodeReply>> {
    const image = ImageCode ? { ImageCode, ImageValue: this.ImageValue } : {};
    const request = Object.assign(new RequestEntity(), image, {
      Url: `${CoreHelper.getApiUrl()}/Home/SendLoginMobileCode`,
      Data: { Mobile },
    });
    copyStartQuery(request, wholeQuery);
    return this.apiService.getResponse(request);
  }

  get ImageValue(): string {
    return encodeURIComponent(this.imageValue);
  }
  set ImageValue(value: string) {
    this.imageValue = value;
  }

  /** Ends the login here and on the server, and leads to the login screen, whatever fails. */
  logout(): Promise<void> {
    return this.leaving.get();
  }

  /** Has the user do what the start-up query forces on him; resolves when nothing of it is left. */
  checkIfForceAction(): Promise<void> {
    return this.forcing.get();
  }

  checkIfOtherLogin(): Promise<void> {
    return this.identityService.identityCheck();
  }

  getLoginType(): string {
    return CoreHelper.getCurrentPlatform();
  }

  getUrl(request: RequestEntity): Promise<string> {
    return this.apiService.getUrl(request);
  }

  getLoading(): Observable<LoadingState> {
    return this.apiService.getLoading();
  }

  private want(page: string): void {
    this.wantedPage = page;
    this.bookings.isOnWayBack = !!page;
  }

  private async checkIsDeviceBinded(): Promise<BindingDue | undefined> {
    try {
      return await this.devices.check(await CoreHelper.getDeviceId());
    } catch (failure) {
      console.error('Device check', failure);
      return undefined;
    }
  }

  private async loginFromDevice(
    method: string,
    data: object,
    IsShowLoading: boolean,
  ): Promise<IdentityEntity> {
    const request = requestFor(method, { ...data, ...(await deviceFields()) }, { IsShowLoading });
    return firstValueFrom(this.login(method, request));
  }

  private async send(Method: string, request: RequestEntity): Promise<IdentityEntity> {
    const config = await this.apiService.getAppConfig();
    const Data = { ...(request.Data as object), LoginType: this.getLoginType() };
    const Url = config?.LoginUrl || request.Url;
    const identity = await this.apiService.getPromiseData<IdentityEntity | null>(
      Object.assign(new RequestEntity(), request, { Method, Data, Url }),
    );
    if (identity?.Ticket) this.identityService.setIdentity(identity);
    if (identity?.Token) CoreHelper.setStorage(SmallKeys.loginToken, identity.Token);
    return identity ?? {};
  }

  private async loginByDevice(way: AutoLogin): Promise<boolean> {
    const { isApp, CONFIG } = CoreHelper;
    if (isApp() && !CONFIG.mockProBuild && !(await this.getDeviceIsBinded())) return false;
    if (!CoreHelper.getStorage(SmallKeys.loginToken)) return false;
    try {
      const config = way.bypassConfigLoginUrl ? undefined : await this.apiService.getAppConfig();
      const { Status, Data } = await this.identityService.tryAutoLogin({
        device: isApp() ? undefined : way.deviceId,
        loadingMsg: way.loadingMsg,
        url: config?.LoginUrl,
      });
      return Status && !!Data?.Ticket;
    } catch (failure) {
      console.error('ApiLoginUrl-Home-DeviceLogin', CoreHelper.getMsg(failure));
      return false;
    }
  }

  private async findSocket(): Promise<string | undefined> {
    const address = await this.apiService.getUrl(requestFor(''));
    return (await firstValueFrom(this.identityService.getWebSocketUrl(address)))?.Data?.Url;
  }

  /** An address that could not be had is asked for again. */
  private checkMeanwhile(): Observable<unknown> {
    void this.identityService.identityCheck();
    return timer(120_000);
  }

  private async leave(): Promise<void> {
    const ticket = CoreHelper.getTicket();
    if (ticket) {
      CoreHelper.preventAutoLogin = true;
      CoreHelper.setStorage(SmallKeys.loginToken, null);
      this.apiService.showLoadingView({ msg: '正在退出账号...' });
      await this.endTicket(ticket).catch((failure) => console.error('Logout', failure));
    }
    this.apiService.hideLoadingView();
    await this.forgetLogin();
  }

  /** Ends the login on this phone alone, as when the account has been deleted. */
  async forgetLogin(): Promise<void> {
    CoreHelper.preventAutoLogin = true;
    CoreHelper.setStorage(SmallKeys.loginToken, null);
    this.identityService.removeIdentity();
    this.dropWantedPage();
    CoreHelper.setToPageAfterAuthorize(undefined);
    await goLogin({ asRoot: true });
    // Some screens refuse to be left at the first try.
    if (!CoreHelper.Router.url.includes('login')) await goLogin({ asRoot: true });
  }

  private endTicket(Ticket: string): Promise<unknown> {
    const data = { Ticket, [CoreHelper.getTicketName()]: Ticket };
    const request = requestFor('ApiLoginUrl-Home-Logout', data, { IsShowLoading: true });
    const limit = timeLimit();
    return firstValueFrom(this.core.postForm(proxyUrl(), request, { tail: false, limit }));
  }
}
