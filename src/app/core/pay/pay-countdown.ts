import { computed } from '@angular/core';
import { Countdown } from '~/core/time/countdown';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The time left to pay, in all its minutes, even beyond an hour. */
export class PayCountdown {
  private readonly countdown = new Countdown();

  /** "28:05" */
  readonly clock = computed(() => {
    const seconds = this.countdown.seconds();
    return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
  });
  /** "28分05秒"; empty once the time is over. */
  readonly text = computed(() =>
    this.countdown.seconds() ? `${this.clock().replace(':', '分')}秒` : '',
  );

  /** Anything but a number of minutes counts as no time. */
  start(minutes: unknown): void {
    this.countdown.start(Math.floor(60 * Number(minutes)));
  }
}
