import { Injector } from '@angular/core';

/**
 * Starts what works beside the screens all the time, without holding up the first one: the messages
 * of whoever is logged in, and the translation of pages for English users.
 */
export async function lateStart(injector: Injector): Promise<void> {
  const [{ LoginService }, { LangService }, { startCalendarWorker }] = await Promise.all([
    import('~/login/login.service'),
    import('~/core/language/lang.service'),
    import('~/pickers/calendar/start-worker'),
  ]);
  injector.get(LoginService);
  injector.get(LangService);
  startCalendarWorker();
}
