import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BehaviorSubject, map, Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { forgetAddressLanguage } from '~/core/start/tab-language';
import { PageTranslator } from './page-translator';

/**
 * Whether the user reads English or Chinese. What the English screens still show in Chinese, such
 * as data of the server, is translated on the page for users who are logged in.
 */
@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly api = inject(ApiService);
  private readonly router = inject(Router);
  private readonly identitySource = inject(IdentityService).getIdentitySource();
  private readonly identity = toSignal(this.identitySource);
  private readonly languageSource = new BehaviorSubject('cn');
  private readonly translator = new PageTranslator((texts) =>
    this.getTranslateContent(texts).pipe(map(({ Data }) => Data?.Content)),
  );

  constructor() {
    this.tellPage();
    if (CoreHelper.CONFIG.isEnableTranslate) this.identitySource.subscribe(() => this.translate());
  }

  get isEn(): boolean {
    return CoreHelper.getStyle().toLowerCase() === 'en' || CoreHelper.getLanguage() === 'en';
  }

  /** With no style and the language "en" both this and `isEn` are true. */
  get isCn(): boolean {
    const style = CoreHelper.getStyle().toLowerCase();
    const language = CoreHelper.getLanguage();
    return !style || style === 'cn' || !language || language === 'cn';
  }

  getLangSource(): Observable<string> {
    return this.languageSource;
  }

  /** "en", or the empty text for Chinese. Screens of other styles show after a reload. */
  setLang(language: string = CoreHelper.CONFIG.defaultStyle): void {
    forgetAddressLanguage();
    CoreHelper.setStyle(language);
    CoreHelper.setStorage('language', language);
    const started = CoreHelper.getQueryParamers();
    if (started['language']) started['language'] = language;
    this.languageSource.next(language);
    this.tellPage();
  }

  /** Starts the page translation for logged-in English users, and stops it for all others. */
  translate(): void {
    const { Id, Ticket } = this.identity() ?? {};
    if (!Id || Id === '0' || !Ticket) setTimeout(() => this.leaveTranslation());
    else if (this.isEn) this.start();
    else this.stop();
  }

  getTranslateContent(texts: string[]): Observable<ResponseEntity<{ Content?: string[] }>> {
    const request = new RequestEntity();
    request.Method = 'TmcApiHomeUrl-Translate-Translate';
    request.Data = { Content: texts };
    request.IsShowLoading = false;
    request.IsRedirctLogin = false;
    request.IsShowMessage = false;
    return this.api.getResponse(request);
  }

  start(): void {
    if (CoreHelper.CONFIG.isEnableTranslate) this.translator.start();
  }

  stop(): void {
    this.translator.stop();
  }

  /** Styles, hyphenation and screen readers go by it. */
  private tellPage(): void {
    document.documentElement.lang = this.isEn ? 'en' : 'zh-CN';
  }

  /** A page that was translated is shown anew, unless the user is on the way to another one. */
  private leaveTranslation(): void {
    this.stop();
    if (this.isEn) this.translator.start(false); // the server translates for its users only
    const path = CoreHelper.getNormalizedPath(CoreHelper.getRoutePath(this.router.url));
    if (this.router.currentNavigation() || path === CoreHelper.getNormalizedPath(this.router.url))
      return;
    void this.router.navigate(['/', path], { queryParamsHandling: 'preserve', replaceUrl: true });
  }
}
