/*
 * Offers three parts of the day as buttons and emits the bounds of the one tapped. It keeps no
 * choice itself: the button stays unmarked until the parent passes the new `value` in.
 */
import { Component, input, output } from '@angular/core';
import type { TimeSpan } from '~/train/rules/shown-trains';

/** A part of the day, in which trains leave or arrive. */
@Component({
  selector: 'app-time-span, app-time-span-arrival',
  template: `
    @for (span of spans; track span.label) {
      <button
        type="button"
        [class.active]="span.lower === value()?.lower"
        [attr.aria-pressed]="span.lower === value()?.lower"
        (click)="chosen.emit({ lower: span.lower, upper: span.upper })"
      >
        {{ span.label }}
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TimeSpanComponent {
  /** Without one the whole day. */
  readonly value = input<TimeSpan>();
  readonly chosen = output<TimeSpan>();

  /**
   * Each `lower` must differ, as it alone decides which button is active: a value starting at 12
   * marks the second.
   */
  protected readonly spans = [
    { label: '00:00-12:00', lower: 0, upper: 12 },
    { label: '12:00-18:00', lower: 12, upper: 18 },
    { label: '18:00-00:00', lower: 18, upper: 24 },
  ];
}
