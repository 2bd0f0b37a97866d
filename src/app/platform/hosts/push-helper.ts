import type { ApiService } from '~/core/api/api.service';

/** Registers the phone for push messages. */
export class PushHelper {
  /** Registers once in a run. */
  static initPush(_apiService: ApiService): Promise<void> {
    return Promise.reject(new Error('Not built yet: initPush'));
  }
}
