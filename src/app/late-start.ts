import { Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { idle } from '~/core/helper/idle';
import { pause } from '~/core/time/pause';

/**
 * Starts what works beside the screens all the time, without holding up the first one: the messages
 * of whoever is logged in, and the translation of pages for English users.
 */
export async function lateStart(injector: Injector): Promise<void> {
  const dialogs = loadDialogs(injector.get(Router)).catch((failure) => console.error(failure));
  if (CoreHelper.getLanguage() !== 'en') {
    await dialogs;
    await pause(1000);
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

/** Right after the first screen, or when none comes: what they tell may be that the network is gone. */
async function loadDialogs(router: Router): Promise<void> {
  const arrival = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  if (!router.navigated) await Promise.race([firstValueFrom(arrival), pause(3000)]);
  await pause(1000); // the screen is being drawn
  await idle();
  const { defineDialogs } = await import('~/core/dialog-elements');
  defineDialogs();
}
