import { CoreHelper } from '~/core/helper/core-helper';

/** Opens the screen that the app was started for; else the home of the user's role. */
export async function openStartPage(): Promise<void> {
  const { path = '', routehome = '', unroutehome } = CoreHelper.getQueryParamers();
  const unloginpath = CoreHelper.getQueryString('unloginpath');
  if (unloginpath && !CoreHelper.getTicket()) {
    await CoreHelper.open(unloginpath);
    return;
  }
  // The router opens the address itself, after a reload too, and keeps its query.
  if (path === CoreHelper.getNormalizedPath(location.href)) return;
  if (unroutehome !== 'true') await CoreHelper.goRoot(routehome);
  await CoreHelper.goRoot(path);
}
