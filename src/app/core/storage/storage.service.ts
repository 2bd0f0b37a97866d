import { Injectable } from '@angular/core';
import { ofKind } from '~/core/helper/of-kind';

/** Keeps whole records under text keys over all runs; the small values lie in `CoreHelper`. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private opening?: Promise<IDBDatabase>;

  /** What stands for none also answers for a value of another kind, and when the store fails. */
  async get<T>(key: string): Promise<T | undefined>;
  async get<T>(key: string, none: T): Promise<T>;
  async get<T>(key: string, none?: T): Promise<T | undefined> {
    try {
      return ofKind(await this.run<unknown>('readonly', (records) => records.get(key)), none);
    } catch (error) {
      console.error('StorageService get', key, error);
      return none;
    }
  }

  /** Settles once the value is stored; a failure is only logged. */
  async set(key: string, value: unknown): Promise<void> {
    try {
      await this.run('readwrite', (records) => records.put(value, key));
    } catch (error) {
      console.error('StorageService set', key, error);
    }
  }

  private async run<T>(
    mode: IDBTransactionMode,
    ask: (records: IDBObjectStore) => IDBRequest,
  ): Promise<T> {
    const transaction = (await this.open()).transaction('records', mode);
    const request = ask(transaction.objectStore('records'));
    return new Promise((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result as T);
      transaction.onabort = () => reject(transaction.error);
    });
  }

  private open(): Promise<IDBDatabase> {
    this.opening ??= new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open('app', 1);
      request.onupgradeneeded = () => request.result.createObjectStore('records');
      request.onsuccess = () => {
        // The system may close it under a phone in the background: the next call opens it anew.
        request.result.onclose = () => (this.opening = undefined);
        resolve(request.result);
      };
      request.onerror = () => reject(request.error);
    }).catch((error: unknown) => {
      this.opening = undefined;
      throw error;
    });
    return this.opening;
  }
}
