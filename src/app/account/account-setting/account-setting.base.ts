/*
 * Builds the rows of the settings screens and carries out what a tap on them does. `rows` is
 * computed only when read, so it sees the flags and texts that a subclass has replaced, and again
 * when the mode, speech or version signal changes. Taps lead to the theme, speech and language
 * services.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { ThemeService } from '~/core/storage/theme.service';
import { LoginService } from '~/login/login.service';
import { TtsService } from '~/platform/speech/tts.service';
import type { MenuRow } from '../menu-rows/menu-row';
import { languageChoice } from './language-choice';

/** Shown when the installed app does not tell its version. */
const firstVersion = '3.0.1';

/** The way to the account's security, and how the app looks, speaks and is left. */
@Directive()
export abstract class AccountSettingBase {
  private readonly themeService = inject(ThemeService);
  private readonly langService = inject(LangService);
  private readonly ttsService = inject(TtsService);
  private readonly loginService = inject(LoginService);

  /**
   * `languageChoice` injects its services, which works while the class is being created but not in
   * a later tap.
   */
  private readonly chooseLanguage = languageChoice();
  private readonly mode = toSignal(this.themeService.getModeSource());
  /**
   * A copy taken once, so `onTts` has to change both this signal and the service.
   */
  private readonly ttsEnabled = signal(this.ttsService.getEnabled());
  private readonly options = CoreHelper.CONFIG.accountSetting;

  /** Of the screens that run in the installed app; empty elsewhere. */
  protected readonly appVersion = signal(CoreHelper.isApp() ? firstVersion : '');
  /**
   * Only a missing setting falls back to true; a configured false stays false.
   */
  protected readonly isShowMode: boolean = this.options?.isShowMode ?? true;
  /** Who has chosen a language here can always change it again. */
  protected readonly isShowLanguage: boolean =
    (this.options?.isShowLanguage ?? true) ||
    CoreHelper.getStorage(SmallKeys.language) !== undefined;
  protected readonly isShowMessages: boolean = true;
  protected readonly isShowFiling: boolean = false;
  protected readonly langOpt = {
    title: '设置',
    security: '账号与安全',
    version: '应用版本',
    mode: '夜间模式',
    language: '语言设置',
    logout: '退出登录',
  };
  /**
   * Any mode other than 'dark', also one not known yet, shows the switch as off.
   */
  protected readonly rows = computed((): MenuRow[] => [
    { text: this.langOpt.security, path: 'account-security' },
    {
      text: '消息通知',
      path: 'account-message-setting',
      isDirect: true,
      shown: this.isShowMessages,
    },
    { text: this.langOpt.version, value: this.appVersion(), shown: !!this.appVersion() },
    {
      text: this.langOpt.mode,
      isOn: this.mode() === 'dark',
      toggle: (isDark) => this.onToggleDarkMode(isDark),
      shown: this.isShowMode,
    },
    {
      text: this.langOpt.language,
      run: () => this.onLanguageSettings(),
      shown: this.isShowLanguage,
    },
    {
      text: '语音播报',
      isOn: this.ttsEnabled(),
      toggle: (isOn) => void this.onTts(isOn),
      shown: this.options?.isShowTTS ?? true,
    },
  ]);

  constructor() {
    if (CoreHelper.isApp()) void this.getVersion();
  }

  protected logout(): void {
    void this.loginService.logout();
  }

  /**
   * Until the answer comes, and after a failure, the row keeps `firstVersion`.
   */
  private async getVersion(): Promise<void> {
    try {
      this.appVersion.set(await CoreHelper.getRunningVersion());
    } catch (failure) {
      console.error('App version', failure);
    }
  }

  /**
   * One call stores the choice and the other publishes it; `mode` listens to the published source,
   * so the switch follows from there.
   */
  private onToggleDarkMode(isDark: boolean): void {
    const mode = isDark ? 'dark' : 'light';
    void this.themeService.cachePreferanceMode(mode);
    this.themeService.setModeSource(mode);
  }

  /** The screen opens anew in the look of the language. */
  private async onLanguageSettings(): Promise<void> {
    // Closing the sheet without a choice leaves screen and language alone.
    if (!(await this.chooseLanguage())) return;
    await CoreHelper.go(CoreHelper.getRoutePath('account-setting'), { replaceUrl: true });
    // Waits for the navigation, so that it does not run on the screen being left.
    this.langService.translate();
  }

  private async onTts(isOn: boolean): Promise<void> {
    // Set before the speech is awaited, so the switch does not lag behind the spoken text.
    this.ttsEnabled.set(isOn);
    this.ttsService.setEnabled(isOn);
    await this.ttsService.speak(isOn ? '语音播报已开启' : '关闭语音播报');
  }
}
