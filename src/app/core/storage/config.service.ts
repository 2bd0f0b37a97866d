import { Injectable } from '@angular/core';
import { NEVER, Observable } from 'rxjs';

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

@Injectable({ providedIn: 'root' })
export class ConfigService {
  /** Waits for the first fill. */
  getConfigAsync(_reset = false): Promise<ImageConfig> {
    return Promise.reject(new Error('Not built yet: getConfigAsync'));
  }

  get(): Promise<ImageConfig> {
    return this.getConfigAsync();
  }

  getConfigSource(): Observable<ImageConfig> {
    return NEVER;
  }

  /** Takes over the fields that hold a value. */
  replaceConfigProperty(_patch: ImageConfig): void {
    throw new Error('Not built yet: replaceConfigProperty');
  }
}
