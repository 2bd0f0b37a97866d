import { CoreHelper } from '~/core/helper/core-helper';
import { PluginHelper } from '~/platform/bridge/plugin-helper';

/** How long another app's answer may lag behind the user's return. */
const patience = 3000;

/**
 * What another app answers. A user who comes back by the phone's app switcher leaves it without an
 * answer: then nothing, so that no payment waits for ever.
 */
export async function answerOfApp<T>(answer: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let giveUp: () => void = () => undefined;
  const silent = new Promise<undefined>((resolve) => (giveUp = () => resolve(undefined)));
  const resumed = PluginHelper.App.addListener('resume', () => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, patience);
  });
  try {
    return await Promise.race([answer, silent]);
  } finally {
    clearTimeout(timer);
    void resumed.then((listener) => listener.remove());
  }
}

/** Opens a page; false when that fails. In the installed app true follows once the page is closed. */
export async function untilClosed(
  open: (onBrowserClose: () => void) => Promise<boolean>,
): Promise<boolean> {
  let closed: () => void = () => undefined;
  const closing = new Promise<void>((resolve) => (closed = resolve));
  const isOpened = await open(closed);
  if (isOpened && CoreHelper.isApp()) await closing;
  return isOpened;
}
