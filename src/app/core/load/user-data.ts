import {
  computed,
  effect,
  inject,
  linkedSignal,
  PendingTasks,
  Signal,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { networkBack } from '~/core/helper/sources';
import { currentIdentity } from '~/core/identity/current-identity';
import { isLoggedIn } from '~/core/identity/roles';

/** What a screen shows of the user. */
export interface UserData<T> {
  /** Nothing until it is there for the first time. */
  readonly value: Signal<T | undefined>;
  readonly failure: Signal<unknown>;
  /** Loads it anew; the old value stays until then. */
  reload(): void;
}

/**
 * Loads what a screen shows, and loads it anew for another user or company; a late reply to the
 * former one is dropped. What failed is loaded once more when the network is back. For the fields of
 * screens. Not built on Angular's `resource`, which creates errors as soon as its code loads: their stacks
 * make the browser read the whole start file twice.
 */
export function userData<T>(load: () => Promise<T>): UserData<T> {
  const tasks = inject(PendingTasks);
  const identity = currentIdentity();
  const user = computed(() => {
    const { Id, Numbers } = identity() ?? {};
    return isLoggedIn(identity()) ? JSON.stringify([Id, Numbers]) : undefined;
  });
  const value = linkedSignal<string | undefined, T | undefined>({
    source: user,
    computation: () => undefined,
  });
  const failure = signal<unknown>(undefined);
  let running: object | undefined;

  const start = async (asked: string) => {
    const run = (running = {});
    const isWanted = () => running === run && user() === asked;
    const done = tasks.add();
    failure.set(undefined);
    try {
      const loaded = await load();
      if (isWanted()) value.set(loaded);
    } catch (reason) {
      if (isWanted()) failure.set(reason);
    } finally {
      if (running === run) running = undefined;
      done();
    }
  };

  effect(() => {
    const asked = user();
    running = undefined;
    if (asked) untracked(() => void start(asked));
  });
  const reload = () => {
    const asked = untracked(user);
    if (asked && !running) void start(asked);
  };
  networkBack()
    .pipe(
      filter(() => untracked(failure) !== undefined),
      takeUntilDestroyed(),
    )
    .subscribe(reload);
  return { value, failure, reload };
}
