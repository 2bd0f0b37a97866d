import { DestroyRef, ElementRef, inject, Signal, signal } from '@angular/core';

/**
 * The time, renewed every second while the screen shows: behind another screen, and while the app is
 * hidden, nothing ticks. For the fields of screens.
 */
export function screenClock(): Signal<number> {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const now = signal(Date.now());
  const end = new AbortController();
  let isCovered = false;
  let timer: ReturnType<typeof setInterval> | undefined;

  const tick = () => now.set(Date.now());
  const turn = () => {
    clearInterval(timer);
    if (isCovered || document.hidden) return;
    tick();
    timer = setInterval(tick, 1000);
  };
  const cover = (covered: boolean) => () => {
    isCovered = covered;
    turn();
  };
  const { signal: until } = end;
  element.addEventListener('ionViewWillLeave', cover(true), { signal: until });
  element.addEventListener('ionViewWillEnter', cover(false), { signal: until });
  document.addEventListener('visibilitychange', turn, { signal: until });
  inject(DestroyRef).onDestroy(() => {
    end.abort();
    clearInterval(timer);
  });
  turn();
  return now.asReadonly();
}
