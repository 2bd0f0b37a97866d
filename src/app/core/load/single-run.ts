import { signal } from '@angular/core';

/** Guards what must not run twice: paying, booking, cancelling, refunding. */
export class SingleRun {
  /** True while the action is under way; buttons bind to it. */
  readonly running = signal(false);

  /** Runs the action; gives nothing at once when one is still under way. */
  async run<T>(action: () => Promise<T>): Promise<T | undefined> {
    if (this.running()) return undefined;
    this.running.set(true);
    try {
      return await action();
    } finally {
      this.running.set(false);
    }
  }
}
