import { Injectable } from '@angular/core';
import { ofKind } from '~/core/helper/of-kind';
import { within } from '~/core/time/within';

/** Some browsers never answer: the store counts as empty then, and is hardly waited for until it does. */
const patience = 2000;
const littlePatience = 50;

/** Keeps whole records under text keys over all runs; the small values lie in `CoreHelper`. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private opening?: Promise<IDBDatabase>;
  private patience = patience;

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

  private run<T>(
    mode: IDBTransactionMode,
    ask: (records: IDBObjectStore) => IDBRequest,
  ): Promise<T | undefined> {
    const answer = this.answerOf<T>(mode, ask).finally(() => (this.patience = patience));
    return within<T | undefined>(this.patience, answer, () => {
      this.patience = littlePatience;
      console.warn('StorageService does not answer');
      return undefined;
    });
  }

  private async answerOf<T>(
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
