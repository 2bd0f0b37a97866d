import { computed, type Signal } from '@angular/core';
import { serverClock } from '~/core/helper/dates';
import { screenClock } from '~/core/time/screen-clock';

const halfHour = 1_800_000;

/** The last half hour that has struck: a guest arrives after it. For the fields of screens. */
export function arrivalClock(): Signal<Date> {
  const now = screenClock();
  const struck = computed(() => Math.floor(now() / halfHour) * halfHour);
  return computed(() => serverClock(struck()));
}
