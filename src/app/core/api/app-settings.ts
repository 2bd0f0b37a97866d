import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom, merge, of, timeout } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { StorageService } from '~/core/storage/storage.service';
import { AppConfig } from './app-config';
import { NetworkService } from './network.service';
import { ResponseEntity } from './response-entity';
import { setServerHosts } from './system-hosts';
import { timeLimit } from './time-limit';

const storageKey = 'KEY_API_CONFIG_CACHE_KEY';

/**
 * The settings that the backend gives: every call is addressed and signed by them. Those of the last
 * run serve until the backend answers in this one.
 */
@Injectable({ providedIn: 'root' })
export class AppSettings {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly network = inject(NetworkService);
  private readonly refresh = new SharedLoad(() => this.askServer(), { keep: false });

  private config?: AppConfig;
  private isFromServer = false;

  constructor() {
    // Each run asks the server at its start, and with every return of the network until it answers.
    merge(of(true), CoreHelper.getNetWorkStatus$)
      .pipe(takeUntilDestroyed())
      .subscribe((isOnline) => {
        if (isOnline && !this.isFromServer) void this.refresh.get();
      });
  }

  /** What is there now, without waiting. */
  get held(): AppConfig | undefined {
    return this.config;
  }

  /** Waits for the settings; nothing when there are none to be had. Never rejects. */
  async getAppConfig(force = false): Promise<AppConfig | undefined> {
    if (!force && this.config?.Urls) return this.config;
    const refreshed = this.refresh.get();
    if (force) await refreshed;
    const stored = this.takeStored();
    if (!this.config?.Urls) await Promise.race([stored, refreshed]);
    if (!this.config?.Urls) await Promise.all([stored, refreshed]);
    return this.config;
  }

  private async takeStored(): Promise<void> {
    const stored = await this.storage.get<AppConfig>(storageKey);
    if (stored?.Urls && !this.config?.Urls) this.apply(stored);
  }

  private async askServer(): Promise<void> {
    try {
      // A browser has no id to wait for: the question leaves before the first screen is drawn.
      const id = CoreHelper.isApp() ? await CoreHelper.getAppPkg().catch(() => '') : '';
      const url = `${CoreHelper.getApiUrl()}/Home/Setting?appId=${encodeURIComponent(id)}`;
      const reply = await firstValueFrom(
        this.http.get<ResponseEntity<AppConfig | string>>(url).pipe(timeout(timeLimit())),
      );
      if (!reply?.Data) return;
      const config = readSettings(reply.Data);
      this.isFromServer = Object.keys(config.Urls ?? {}).length > 0;
      this.apply(config);
      void this.storage.set(storageKey, config);
    } catch (error) {
      console.error('Settings', error);
      void this.network.promptNetworkTip();
    }
  }

  private apply(config: AppConfig): void {
    setServerHosts(config.Urls ?? {});
    this.config = { ...config, mobileRegisterType: readRegisterType(config.RegisterType) };
    if (config.AppName) {
      CoreHelper.CONFIG.appTitle = config.AppName;
      CoreHelper.changeAppTitle(config.AppName);
    }
    CoreHelper.setStyle(config.Style || (isEnglishChosen() ? 'en' : ''));
    const icon = document.querySelector<HTMLLinkElement>('link[rel="icon"][type="image/png"]');
    if (icon && config.FaviconImageUrl) icon.href = config.FaviconImageUrl;
  }
}

/** English, chosen by the user or by the address, holds when the server names no style. */
function isEnglishChosen(): boolean {
  const { style, language } = CoreHelper.getQueryParamers();
  return CoreHelper.getStorage('language') === 'en' || (style === 'en' && language === 'en');
}

/** The record itself, or the Base64 of its JSON text. */
function readSettings(data: AppConfig | string): AppConfig {
  if (typeof data !== 'string') return data;
  const bytes = Uint8Array.from(atob(data), (char) => char.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes)) as AppConfig;
}

function readRegisterType(types?: string | null): AppConfig['mobileRegisterType'] {
  const offered = types?.toLowerCase().split(',') ?? [];
  return {
    isMobile: offered.includes('mobile'),
    isQrCode: offered.includes('qrcode'),
    isMobileLogoAuto: offered.includes('mobileloginauto'),
  };
}
