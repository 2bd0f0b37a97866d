import { inject, Injectable } from '@angular/core';
import { tabStore } from '~/core/helper/small-store';
import { StorageService } from './storage.service';

/**
 * What the user searched last: in this tab, else in any. Phones load pages anew unasked: a list must not
 * come back with the route and the day of another tab.
 */
@Injectable({ providedIn: 'root' })
export class TabFirstStorage {
  private readonly storage = inject(StorageService);

  async get<T>(key: string): Promise<T | undefined> {
    return tabStore.get<T>(key) ?? this.storage.get<T>(key);
  }

  set(key: string, value: unknown): Promise<void> {
    tabStore.set(key, value);
    return this.storage.set(key, value);
  }
}
