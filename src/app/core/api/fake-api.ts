import { Provider } from '@angular/core';
import { from, Observable, of } from 'rxjs';
import { ofKind } from '~/core/helper/of-kind';
import { Overlays } from '~/core/overlays';
import { ConfigService, ImageConfig } from '~/core/storage/config.service';
import { StorageService } from '~/core/storage/storage.service';
import { ApiService } from './api.service';
import { AppSettings } from './app-settings';
import type { RequestEntity } from './request-entity';
import type { ResponseEntity } from './response-entity';

/**
 * For tests of services over the request road: answers in its place, and keeps records and pictures
 * in memory. `FakeBackend` is for tests of the road itself.
 */
export class FakeApi {
  readonly requests: RequestEntity[] = [];
  readonly stored = new Map<string, unknown>();
  readonly images: ImageConfig = { HotelLogoImageUrl: 'configured.png' };
  readonly providers: Provider[] = [
    { provide: ApiService, useValue: this },
    { provide: AppSettings, useValue: {} }, // else they ask the server at once
    { provide: Overlays, useValue: {} }, // without components there are no controllers for them
    {
      provide: StorageService,
      useValue: {
        get: async (key: string, none?: unknown) => ofKind(this.stored.get(key), none),
        set: async (key: string, value: unknown) => void this.stored.set(key, value),
      },
    },
    {
      provide: ConfigService,
      useValue: {
        getConfigAsync: async () => this.images,
        getConfigSource: () => of(this.images),
        replaceConfigProperty: (patch: ImageConfig) => Object.assign(this.images, patch),
      },
    },
  ];

  /** `Data` by method, or a function that gives it; what the function throws is the refusal: a text, or a reply's fields. */
  constructor(readonly replies: Record<string, unknown>) {}

  readonly showLoadingView = (): void => undefined;
  readonly hideLoadingView = (): void => undefined;

  async getPromiseData(request: RequestEntity): Promise<unknown> {
    this.requests.push(request);
    const reply = this.replies[request.Method!];
    if (reply === undefined) throw `${request.Method} has no reply`;
    return typeof reply === 'function' ? reply(request.Data) : structuredClone(reply);
  }

  async getPromise(request: RequestEntity): Promise<ResponseEntity> {
    try {
      return { Status: true, Data: await this.getPromiseData(request) };
    } catch (refusal) {
      const told = typeof refusal === 'object' ? refusal : { Message: String(refusal) };
      return { Status: false, ...told };
    }
  }

  getResponse(request: RequestEntity): Observable<ResponseEntity> {
    return from(this.getPromise(request));
  }

  /** What was sent to a method. */
  sent(method: string): unknown[] {
    return this.requests.filter(({ Method }) => Method === method).map(({ Data }) => Data);
  }
}
