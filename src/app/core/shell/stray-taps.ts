/** Sooner than this nobody taps on what he sees opening. In milliseconds. */
const noticed = 450;

/** Two taps on one spot lie no further apart, in pixels. */
const spot = 24;

interface Tap {
  button: Element;
  at: number;
  x: number;
  y: number;
}

function tapOf({ target, timeStamp, clientX, clientY }: MouseEvent): Tap {
  const element = target as Element;
  const button = element.closest('button, ion-button') ?? element;
  return { button, at: timeStamp, x: clientX, y: clientY };
}

const isSecond = (tap: Tap, first: Tap): boolean =>
  tap.at - first.at < noticed && Math.hypot(tap.x - first.x, tap.y - first.y) < spot;

/**
 * A finger that taps twice means what it saw at first, not what has opened or closed under it since:
 * it would choose another city, or close a question unread. "+" still counts each time, and mice,
 * keyboards and screen readers need no such care. Called once, when the app starts.
 */
export function dropStrayTaps(): void {
  let isFinger = false;
  let openedAt = -Infinity;
  let last: Tap | undefined;

  const hear = <E extends Event>(type: string, act: (event: E) => void) =>
    window.addEventListener(type, act as (event: Event) => void, true);

  hear('pointerdown', ({ pointerType }: PointerEvent) => (isFinger = pointerType === 'touch'));
  hear('willPresent', ({ target, timeStamp }) => {
    if (!(target as Element).matches('ion-toast')) openedAt = timeStamp;
  });
  hear('click', (event: MouseEvent) => {
    if (!isFinger || !event.detail) return;
    isFinger = false; // a label's click on its box comes without another one
    const tap = tapOf(event);
    const isMeant =
      tap.at - openedAt >= noticed && (!last || tap.button === last.button || !isSecond(tap, last));
    if (isMeant) {
      last = tap;
      return;
    }
    event.preventDefault();
    event.stopImmediatePropagation();
  });
}
