import { Injector } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { idle } from '~/core/helper/idle';
import { pause } from '~/core/time/pause';

/**
 * Starts what works beside the screens all the time, without holding up the first one: the messages
 * of whoever is logged in, and the translation of pages for English users.
 */
export async function lateStart(injector: Injector): Promise<void> {
  if (CoreHelper.getLanguage() !== 'en') {
    await pause(2000); // the first screen goes first
    await idle();
  }
  const [{ LoginService }, { LangService }] = await Promise.all([
    import('~/login/login.service'),
    import('~/core/language/lang.service'),
  ]);
  injector.get(LoginService);
  injector.get(LangService);
  await pause(1000);
  await idle();
  await import('~/core/ionic'); // the next one is likely to need the kit's other elements
  const { startCalendarWorker } = await import('~/pickers/calendar/start-worker');
  startCalendarWorker();
}
