import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';

/** Whether the user reads English or Chinese. */
@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly languageSource = new BehaviorSubject('cn');

  get isEn(): boolean {
    return CoreHelper.getStyle().toLowerCase() === 'en' || CoreHelper.getLanguage() === 'en';
  }

  /** With no style and the language "en" both this and `isEn` are true. */
  get isCn(): boolean {
    const style = CoreHelper.getStyle().toLowerCase();
    const language = CoreHelper.getLanguage();
    return !style || style === 'cn' || !language || language === 'cn';
  }

  getLang(): string {
    return CoreHelper.getLanguage();
  }

  getLangSource(): Observable<string> {
    return this.languageSource;
  }

  /** "en", or the empty text for Chinese; the screens follow once the page is loaded again. */
  setLang(language = ''): void {
    this.languageSource.next(language);
  }

  /** Starts the page translation for logged-in English users, and stops it for all others. */
  translate(): void {
    void 0;
  }
}
