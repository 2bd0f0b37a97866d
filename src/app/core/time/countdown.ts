import { DestroyRef, inject, signal } from '@angular/core';

/** Counts down to a point in time, so that a phone that slept still shows what is really left. */
export class Countdown {
  /** Whole seconds left; 0 when it does not run. */
  readonly seconds = signal(0);

  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly ended?: () => void) {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(seconds: number): void {
    this.until(Date.now() + seconds * 1000);
  }

  /** Counts down to the given time (milliseconds since 1970). A time that has passed ends at once. */
  until(time: number): void {
    this.stop();
    const tick = () => {
      const left = Math.max(0, Math.ceil((time - Date.now()) / 1000)) || 0;
      this.seconds.set(left);
      if (left) return;
      clearInterval(this.timer);
      this.ended?.();
    };
    this.timer = setInterval(tick, 1000);
    tick();
  }

  stop(): void {
    clearInterval(this.timer);
    this.seconds.set(0);
  }
}
