import { Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { defer, filter, firstValueFrom, race, retry, timer } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { loadDialogs } from '~/core/helper/dialogs';
import { idle } from '~/core/helper/idle';
import { networkBack } from '~/core/helper/sources';
import { fetchAhead } from '~/core/routes/fetch-ahead';
import { pause } from '~/core/time/pause';

/**
 * Starts what works beside the screens all the time, without holding up the first one: the messages
 * of whoever is logged in, the translation of pages for English users, and the files of the screens that
 * mostly come next.
 */
export async function lateStart(injector: Injector): Promise<void> {
  // Later there may be no network to load them by.
  const dialogs = firstScreen(injector.get(Router)).then(() => loaded(loadDialogs));
  if (CoreHelper.getLanguage() !== 'en') {
    await dialogs;
    await pause(1000);
    await idle();
  }
  const [{ LoginService }, { LangService }] = await loaded(() =>
    Promise.all([import('~/login/login.service'), import('~/core/language/lang.service')]),
  );
  injector.get(LoginService);
  injector.get(LangService);
  await pause(1000);
  await idle();
  await loaded(() => import('~/core/ionic')); // the next one is likely to need the kit's other elements
  const { startCalendarWorker } = await loaded(() => import('~/pickers/calendar/start-worker'));
  startCalendarWorker();
  fetchAhead(injector.get(Router));
}

/** What cannot be loaded now is loaded once the network is back, or a minute later. */
const loaded = <T>(load: () => Promise<T>): Promise<T> =>
  firstValueFrom(defer(load).pipe(retry({ delay: () => race(networkBack(), timer(60_000)) })));

/** Waits until the first screen shows, or until none seems to come. */
async function firstScreen(router: Router): Promise<void> {
  const arrival = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  if (!router.navigated) await Promise.race([firstValueFrom(arrival), pause(3000)]);
  await pause(1000); // it is being drawn
  await idle();
}
