import { hostInfo } from '~/core/helper/host-info';
import { painted } from '~/core/helper/idle';

const waiting = new WeakMap<Element, () => void>();
let observer: IntersectionObserver | undefined;

/**
 * Runs once, when the element scrolls into view. Gives the function that calls it off. One observer
 * serves all elements: a list has hundreds of pictures.
 */
export function whenVisible(element: Element, run: () => void): () => void {
  observer ??= new IntersectionObserver(report);
  const stop = () => stopWaiting(element);
  waiting.set(element, () => {
    stop();
    run();
  });
  observer.observe(element);
  return stop;
}

/** Calls off what waits for the element. */
export function stopWaiting(element: Element): void {
  waiting.delete(element);
  observer?.unobserve(element);
}

/** Pictures wait until what comes into view has been drawn: many at once would hold it up. */
async function report(entries: readonly IntersectionObserverEntry[]): Promise<void> {
  await painted();
  for (const { isIntersecting, target } of entries) {
    if (isIntersecting) waiting.get(target)?.();
    // This web view never reports some elements as visible.
    else if (hostInfo.host === 'dingtalk') setTimeout(() => waiting.get(target)?.(), 200);
  }
}
