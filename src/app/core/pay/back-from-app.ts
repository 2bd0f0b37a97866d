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
