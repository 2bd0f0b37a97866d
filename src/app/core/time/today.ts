import { effect, signal, untracked } from '@angular/core';

const oneDay = 86_400_000;
/** The server's times and days are China's, wherever the phone is. */
export const chinaOffset = 8 * 3_600_000;

const timeInChina = () => Date.now() + chinaOffset;
const dayInChina = () => new Date(timeInChina()).toISOString().slice(0, 10);

// Without the mark the calendar's worker would load the framework.
const day = /* @__PURE__ */ signal('');
const returns = /* @__PURE__ */ signal(0);

/**
 * Today in China, YYYY-MM-DD. What names a day by it, in a template or a computed value, does so anew
 * when the next one begins.
 */
export function today(): string {
  day();
  return dayInChina();
}

/** Notices that a day ends, also while the app lies in the background and no timer runs. */
export function followDays(): void {
  let midnight: ReturnType<typeof setTimeout> | undefined;
  const look = () => {
    clearTimeout(midnight);
    midnight = setTimeout(look, oneDay - (timeInChina() % oneDay));
    day.set(dayInChina());
  };
  look();
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) return;
    look();
    returns.update((count) => count + 1);
  });
}

/**
 * Runs when another day has begun. For the fields of screens and services; a covered screen hears of it
 * when it shows again.
 */
export const onNewDay = (run: () => void): void => onChange(today, run);

/** Runs when the user comes back to the app; a covered screen hears of it when it shows again. */
export const onAppReturn = (run: () => void): void => onChange(returns, run);

function onChange(source: () => unknown, run: () => void): void {
  let last = untracked(source);
  effect(() => {
    const next = source();
    if (next === last) return;
    last = next;
    untracked(run);
  });
}
