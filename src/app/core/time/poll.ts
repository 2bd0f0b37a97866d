import { DestroyRef } from '@angular/core';

export interface Polling {
  /** Asks once; a rejection counts as "not yet". */
  readonly check: () => Promise<unknown>;
  readonly everyMs: number;
  readonly maxChecks: number;
  /** Ends the polling with its screen. */
  readonly screen: DestroyRef;
}

/**
 * Asks again and again until the answer is yes: the first time after one interval, one question at a
 * time. False when all checks are used up or the screen is gone.
 */
export async function pollUntil({ check, everyMs, maxChecks, screen }: Polling): Promise<boolean> {
  if (screen.destroyed) return false;
  let gone = false;
  let wake: () => void = () => undefined;
  const forget = screen.onDestroy(() => {
    gone = true;
    wake();
  });
  try {
    for (let asked = 0; asked < maxChecks; asked++) {
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, everyMs);
        wake = () => {
          clearTimeout(timer);
          resolve();
        };
      });
      if (gone) return false;
      const yes = await check().catch(() => false);
      if (gone) return false;
      if (yes) return true;
    }
    return false;
  } finally {
    forget();
  }
}
