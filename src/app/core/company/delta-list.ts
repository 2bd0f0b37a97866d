import { inject } from '@angular/core';
import { ApiService, BackendCalls } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { ofKind } from '~/core/helper/of-kind';
import { SharedLoad } from '~/core/load/shared-load';
import { StorageService } from '~/core/storage/storage.service';

export interface DeltaListSource<T> {
  method: string;
  /** Where the list is stored; under its method's name unless told otherwise. */
  storageKey?: string;
  /** The names of time and list in the stored record. */
  stored: readonly [time: string, list: string];
  /** The request's `Data` for what has changed since a time; 0 for the whole list. */
  since: (time: number) => object;
  /** The name of the list in the reply, which may also be the list itself. */
  received: string;
  /** Tells which entry a received one replaces. */
  id: (item: T) => unknown;
  /** Asks once in every run, not only when nothing is stored. */
  isAskedEachRun?: boolean;
  options?: Partial<RequestEntity>;
  /** Who asks; companies unless told otherwise. */
  calls?: BackendCalls;
  /** What is done with the entries when they arrive. */
  prepare?: (list: T[]) => T[];
}

interface Held<T> {
  /** When the list was last asked for, in seconds. */
  time: number;
  list: T[];
}

/**
 * A long list that is stored and brought up to date by what has changed since. Everybody gets copies
 * of its entries. When the server fails, the stored list answers. For the fields of services.
 */
export class DeltaList<T extends object> {
  private readonly api = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly key: string;
  private readonly stored = new SharedLoad(() => this.read());
  private readonly renewed = new SharedLoad(() => this.renew(), { keep: false });
  private isAsked = false;

  constructor(private readonly source: DeltaListSource<T>) {
    this.key = source.storageKey ?? source.method;
  }

  async get(force = false): Promise<T[]> {
    const held = await this.stored.get();
    const isDue = force || !held.list.length || (this.source.isAskedEachRun && !this.isAsked);
    if (isDue) await this.renewed.fresh();
    return held.list.map((item) => ({ ...item }));
  }

  /** The list as it is stored. */
  async cached(): Promise<Held<T>> {
    return { ...(await this.stored.get()) };
  }

  /** Stores a list in place of the held one. */
  async put(list: T[], time: number): Promise<void> {
    const [timeName, listName] = this.source.stored;
    Object.assign(await this.stored.get(), { time, list });
    await this.storage.set(this.key, { [timeName]: time, [listName]: list });
  }

  private async read(): Promise<Held<T>> {
    const [time, list] = this.source.stored;
    const record = await this.storage.get<Record<string, unknown>>(this.key, {});
    return { time: Number(record[time]) || 0, list: ofKind<T[]>(record[list], []) };
  }

  private async renew(): Promise<void> {
    const held = await this.stored.get();
    const now = CoreHelper.getTimestamp();
    const changed = await this.ask(held.list.length ? held.time : 0);
    this.isAsked = true;
    if (!changed.length) return;
    const ids = new Set(changed.map(this.source.id));
    const { prepare = (list: T[]) => list, id } = this.source;
    const kept = held.list.filter((item) => !ids.has(id(item)));
    await this.put(prepare([...kept, ...changed]), now);
  }

  private async ask(time: number): Promise<T[]> {
    const { method, since, options, received, calls = this.api } = this.source;
    try {
      const request = requestFor(method, since(time), options);
      const reply = await calls.getPromiseData<T[] | Record<string, T[]> | null>(request);
      return (Array.isArray(reply) ? reply : reply?.[received]) ?? [];
    } catch (failure) {
      console.error(method, failure);
      return [];
    }
  }
}
