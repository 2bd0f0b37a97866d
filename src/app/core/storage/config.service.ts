import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, filter, map, Observable } from 'rxjs';
import { AppConfig } from '~/core/api/app-config';
import { AppSettings } from '~/core/api/app-settings';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';

/** The pictures that screens show where a record brings none. */
export interface ImageConfig {
  /** Stands while a picture loads. */
  PrerenderImageUrl?: string;
  DefaultImageUrl?: string;
  /** The company's or agent's logo; the default avatar as well. */
  LogoImageUrl?: string;
  FaviconImageUrl?: string;
  /** Stands for a hotel without a picture. */
  HotelLogoImageUrl?: string;
  /** True when filled from the server's settings and not reset since. */
  Status?: boolean;
}

/** Filled from the server's settings, or with the app's own pictures: at start and at each logout. */
@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly settings = inject(AppSettings);
  private readonly config = new BehaviorSubject<ImageConfig>({});
  private filled = Promise.resolve();

  constructor() {
    const isLoggedIn = inject(IdentityService)
      .getIdentitySource()
      .pipe(
        map((identity) => !!identity?.Ticket),
        distinctUntilChanged(),
      );
    isLoggedIn
      .pipe(filter((isThere, index) => !isThere || index === 0))
      .subscribe((isThere) => (this.filled = this.fill(isThere)));
  }

  /** Waits for the first fill; `reset` also clears the record's `Status`. */
  async getConfigAsync(reset = false): Promise<ImageConfig> {
    await this.filled;
    if (reset) this.config.next({ ...this.config.value, Status: false });
    return this.config.value;
  }

  get(): Promise<ImageConfig> {
    return this.getConfigAsync();
  }

  /** Empty until the first fill. */
  getConfigSource(): Observable<ImageConfig> {
    return this.config.asObservable();
  }

  /** Takes over the fields that hold a value. */
  replaceConfigProperty(patch: ImageConfig): void {
    const given = Object.entries(patch).filter(([, value]) => value);
    this.config.next({ ...this.config.value, ...Object.fromEntries(given) });
  }

  private async fill(isLoggedIn: boolean): Promise<void> {
    const settings = await this.settings.getAppConfig();
    this.config.next(settings ? fromSettings(settings, isLoggedIn) : ownPictures());
  }
}

const fromSettings = (settings: AppConfig, Status: boolean): ImageConfig => ({
  PrerenderImageUrl: settings.PrerenderImageUrl,
  DefaultImageUrl: settings.DefaultImageUrl,
  LogoImageUrl: settings.LogoImageUrl,
  FaviconImageUrl: settings.FaviconImageUrl,
  Status,
});

const ownPictures = (): ImageConfig => ({
  LogoImageUrl: CoreHelper.getDefaultAvatar(),
  PrerenderImageUrl: CoreHelper.getDefaultLoadingImage(),
  HotelLogoImageUrl: CoreHelper.getFailoverDefaultUrl(),
  FaviconImageUrl: CoreHelper.getFailoverDefaultUrl(),
  Status: false,
});
