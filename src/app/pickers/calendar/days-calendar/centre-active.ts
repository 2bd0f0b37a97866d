import { afterRenderEffect, ElementRef, Signal } from '@angular/core';

/** Scrolls the row's "active" element to the middle of the screen whenever `days` changes. */
export function centreActive(row: Signal<ElementRef<HTMLElement>>, days: Signal<unknown>): void {
  afterRenderEffect({
    earlyRead: () => {
      days();
      const box = row().nativeElement;
      const active = box.querySelector('.active')?.getBoundingClientRect();
      // Measured from the row: the screen itself may still be sliding in.
      const left = active ? active.left - box.getBoundingClientRect().left : 0;
      return active ? left + active.width / 2 - innerWidth / 2 : 0;
    },
    write: (offset) => row().nativeElement.scrollBy({ left: offset(), behavior: 'smooth' }),
  });
}
