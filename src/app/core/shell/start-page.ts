import { Location } from '@angular/common';
import type { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { queryPairs } from '~/core/start/address';

/** What a start-up query says to the app itself: it may log in, or be meant for this one start. */
const forTheApp =
  /^(path|(un)?routehome|unloginpath|style|language|(debug)?domain|ticket(name)?|islogin|dorv|mp|isdebug|phone|message|isforce.+|wechatpayresultnumber|wechatmininickname|.+openid|(wechat(mini|work)?|dingtalk|lark)code)$/i;

const isForScreen = (name: string): boolean =>
  !forTheApp.test(name) && name !== CoreHelper.getTicketName();

/** The rest is for the screen. In its own address it outlives a login on the way, and a reload. */
const screenQuery = (): Params =>
  Object.fromEntries(
    Object.entries(CoreHelper.getQueryParamers()).filter(([name]) => isForScreen(name)),
  );

/** Opens the screen that the app was started for; else the home of the user's role. */
export async function openStartPage(): Promise<void> {
  const { path = '', routehome = '', unroutehome } = CoreHelper.getQueryParamers();
  const unloginpath = CoreHelper.getQueryString('unloginpath');
  const queryParams = screenQuery(); // before a home clears some of it
  if (unloginpath && !CoreHelper.getTicket()) {
    // It opens once he is logged in.
    const isWanted = path && path !== unloginpath && !path.startsWith('login');
    if (isWanted) CoreHelper.setToPageAfterAuthorize({ path: `/${path}`, queryParams });
    await CoreHelper.open(unloginpath);
    return;
  }
  if (path === CoreHelper.getNormalizedPath(CoreHelper.Injector.get(Location).path())) {
    // The router opens the address itself, but forgets what stands before its "#".
    const isCut =
      location.hash && queryPairs(location.search.slice(1)).some(([n]) => isForScreen(n));
    if (isCut) await CoreHelper.goRoot(path, { queryParams });
    return;
  }
  // Without a login the home is only the login screen, which the path leads to by itself.
  const identityService = CoreHelper.Injector.get(IdentityService);
  const isHomeWanted = unroutehome !== 'true' && (!path || !!(await identityService.whoIsThere()));
  if (isHomeWanted) await CoreHelper.goRoot(routehome);
  // The home has forgotten what is meant for the screen behind it.
  if (path) Object.assign(CoreHelper.getQueryParamers(), queryParams);
  await CoreHelper.goRoot(path, path ? { queryParams } : {});
}
