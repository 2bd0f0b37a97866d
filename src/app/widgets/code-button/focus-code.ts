import type { Signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, map, skip } from 'rxjs';
import { focusedElement } from '~/core/screen/screen-focus';

/**
 * Once a code is on its way, its field takes the focus from the button, which goes or is locked; not
 * from a user who types elsewhere already.
 */
export function focusCode(
  secondsLeft: Signal<number>,
  field: () => HTMLElement | null | undefined,
): void {
  const isSent = map((seconds: number) => seconds > 0);
  toObservable(secondsLeft)
    .pipe(isSent, distinctUntilChanged(), skip(1), filter(Boolean))
    .subscribe(() => {
      if (!focusedElement()?.matches('input, textarea')) field()?.querySelector('input')?.focus();
    });
}
