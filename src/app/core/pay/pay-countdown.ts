import { computed } from '@angular/core';
import { Countdown } from '~/core/time/countdown';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The time left to pay, in all its minutes, even beyond an hour. */
export class PayCountdown {
  private readonly countdown: Countdown;

  /** "28:05" */
  readonly clock = computed(() => {
    const seconds = this.countdown.seconds();
    return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
  });
  /** "28分05秒"; empty once the time is over. */
  readonly text = computed(() =>
    this.countdown.seconds() ? `${this.clock().replace(':', '分')}秒` : '',
  );

  /** `ended` runs when time runs out, not without any. */
  constructor(ended?: () => void) {
    this.countdown = new Countdown(ended);
  }

  /** Anything but a number of minutes counts as no time. It never ends before the server's. */
  start(minutes: unknown): void {
    const seconds = Math.ceil(60 * Number(minutes));
    if (seconds > 0) this.countdown.start(seconds);
    else this.countdown.stop();
  }
}
