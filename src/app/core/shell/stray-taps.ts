/** Sooner than this nobody taps on what he sees opening. In milliseconds. */
const noticed = 450;

/** Two taps on one spot lie no further apart, in pixels. */
const spot = 24;

interface Tap {
  button: Element | null;
  at: number;
  x: number;
  y: number;
}

const buttonOf = (element: Element | null) => element?.closest('button, ion-button') ?? element;

const isSecond = (tap: Tap, first: Tap): boolean =>
  tap.at - first.at < noticed && Math.hypot(tap.x - first.x, tap.y - first.y) < spot;

/** Whether the finger would still find there what it tapped on: its neighbours are meant, too. */
const isUnchanged = ({ button, x, y }: Tap): boolean =>
  buttonOf(document.elementFromPoint(x, y)) === button;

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
    const { target, timeStamp: at, clientX: x, clientY: y } = event;
    const tap = { button: buttonOf(target as Element), at, x, y };
    const isMeant =
      at - openedAt >= noticed &&
      (!last || tap.button === last.button || !isSecond(tap, last) || isUnchanged(last));
    if (isMeant) {
      last = tap;
      return;
    }
    event.preventDefault();
    event.stopImmediatePropagation();
  });
}
