/** What the pages measured find as `watch`. */
interface Watch {
  /** When something holds and has been painted, in milliseconds since the page was asked for. */
  until(holds: () => boolean): Promise<number>;
  /** When an element is to be seen. */
  shown(selector: string): Promise<number>;
  /** How long a tap takes until what it brings has been painted. */
  tap(selector: string, holds: () => boolean): Promise<number>;
  /** Scrolls to the end in a second; the longest frame on the way. */
  scroll(element: Element): Promise<number>;
}

declare global {
  var watch: Watch;
}

/** Runs in the page, before anything of its own does. */
export function installWatch(): void {
  const until = (holds: () => boolean) =>
    new Promise<number>((resolve) => {
      const look = () => {
        // The timer runs once the frame that is being made has been painted.
        if (holds()) setTimeout(() => resolve(performance.now()));
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    });
  globalThis.watch = {
    until,
    shown: (selector) =>
      until(() => !!document.querySelector(selector)?.checkVisibility({ opacityProperty: true })),
    tap: async (selector, holds) => {
      const start = performance.now();
      document.querySelector<HTMLElement>(selector)!.click();
      return (await until(holds)) - start;
    },
    scroll: async (element) => {
      const frame = () => new Promise(requestAnimationFrame);
      const way = element.scrollHeight - element.clientHeight;
      let longest = 0;
      let last = performance.now();
      for (let step = 1; step <= 60; step++) {
        element.scrollTop = (way * step) / 60;
        await frame();
        const now = performance.now();
        longest = Math.max(longest, now - last);
        last = now;
      }
      return longest;
    },
  };
}
