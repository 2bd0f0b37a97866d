import { Component, model, signal } from '@angular/core';

export type Side = 'left' | 'right';

/** How steep a swipe may be, as the share of its height in its width. */
const steepest = Math.tan((44 * Math.PI) / 180);

/** The side that a swipe leads to; none when it was too short or too steep. */
export function swipedTo(dx: number, dy: number): Side | undefined {
  if (Math.abs(dx) < 5 || Math.abs(dy) > Math.abs(dx) * steepest) return undefined;
  return dx < 0 ? 'right' : 'left';
}

/** Holds the two lists of a round trip side by side; a swipe changes the one in use. */
@Component({
  selector: 'app-round-trip-container',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      height: 100%;
      overflow: hidden;
    }
  `,
  host: { '(touchstart)': 'start($event)', '(touchend)': 'end($event)' },
})
export class RoundTripContainerComponent {
  readonly activeSide = model<Side>('left');

  private readonly from = signal<Touch | undefined>(undefined);

  protected start({ target, touches }: TouchEvent): void {
    // The days have a row of their own to swipe.
    const isOnDays = !!(target as Element).closest('.ui-days');
    this.from.set(touches.length === 1 && !isOnDays ? touches[0] : undefined);
  }

  protected end({ changedTouches: [to] }: TouchEvent): void {
    const from = this.from();
    this.from.set(undefined);
    const side = from && to && swipedTo(to.pageX - from.pageX, to.pageY - from.pageY);
    if (side) this.activeSide.set(side);
  }
}
