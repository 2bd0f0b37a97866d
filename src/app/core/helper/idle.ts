/** Waits until the browser has nothing more urgent to do, for a second at most. */
export const idle = (): Promise<unknown> =>
  new Promise<unknown>((resolve) =>
    // Not all browsers tell.
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(resolve, { timeout: 1000 })
      : setTimeout(resolve, 100),
  );

/** Waits until what has changed is to be seen. */
export const painted = (): Promise<unknown> =>
  new Promise<unknown>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
