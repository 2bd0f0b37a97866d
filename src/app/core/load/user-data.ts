import { computed, linkedSignal, resource, Signal } from '@angular/core';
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
 * former one is dropped. For the fields of screens.
 */
export function userData<T>(load: () => Promise<T>): UserData<T> {
  const identity = currentIdentity();
  const user = computed(() => {
    const { Id, Numbers } = identity() ?? {};
    return isLoggedIn(identity()) ? JSON.stringify([Id, Numbers]) : undefined;
  });
  const data = resource({ params: user, loader: load });
  const value = linkedSignal<{ user?: string; fresh?: T }, T | undefined>({
    source: () => ({ user: user(), fresh: data.hasValue() ? data.value() : undefined }),
    computation: ({ user, fresh }, before) =>
      fresh ?? (before?.source.user === user ? before?.value : undefined),
  });
  return { value, failure: data.error, reload: () => void data.reload() };
}
