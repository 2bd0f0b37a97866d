import { AnimationCallbackEvent, Directive } from '@angular/core';

const slide = { duration: 200, easing: 'ease' };

/** Rows of a list that grows and shrinks come in from the left and leave to the right. */
@Directive({
  selector: '[appFlyInOut]',
  host: { '(animate.enter)': 'enter($event)', '(animate.leave)': 'leave($event)' },
})
export class FlyInOutDirective {
  protected enter({ target, animationComplete }: AnimationCallbackEvent): void {
    const from = { opacity: 0, transform: 'translateX(-10%)' };
    target.animate([from, { opacity: 1, transform: 'none' }], slide).onfinish = animationComplete;
  }

  protected leave({ target, animationComplete }: AnimationCallbackEvent): void {
    const to = { opacity: 0, transform: 'translateX(100%)' };
    target.animate([{ transform: 'translateX(-10%)' }, to], slide).onfinish = animationComplete;
  }
}
