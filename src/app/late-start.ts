import { Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { loadDialogs } from '~/core/helper/dialogs';
import { idle } from '~/core/helper/idle';
import { fetchAhead } from '~/core/routes/fetch-ahead';
import { pause } from '~/core/time/pause';

/**
 * Starts what works beside the screens all the time, without holding up the first one: the messages
 * of whoever is logged in, the translation of pages for English users, and the files of the screens that
 * mostly come next.
 */
export async function lateStart(injector: Injector): Promise<void> {
  // Later there may be no network to load them by.
  const dialogs = firstScreen(injector.get(Router))
    .then(loadDialogs)
    .catch((failure) => console.error(failure));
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
  fetchAhead(injector.get(Router));
}

/** Waits until the first screen shows, or until none seems to come. */
async function firstScreen(router: Router): Promise<void> {
  const arrival = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  if (!router.navigated) await Promise.race([firstValueFrom(arrival), pause(3000)]);
  await pause(1000); // it is being drawn
  await idle();
}
