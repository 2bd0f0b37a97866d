import { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';

/** Leads to the login screen. */
export function goLogin(
  options: {
    /** The address to open after login. */
    remember?: string;
    /** Keeps the device from logging in by itself. */
    preventAuto?: boolean;
    query?: Params;
    /** Leaves nothing behind the login screen. */
    asRoot?: boolean;
  } = {},
): Promise<boolean> {
  const { remember, preventAuto, query, asRoot } = options;
  if (remember) CoreHelper.setToPageAfterAuthorize({ path: remember });
  if (preventAuto) CoreHelper.preventAutoLogin = true;
  const go = asRoot ? CoreHelper.goRoot : CoreHelper.go;
  return go(CoreHelper.getRoutePath('login'), { queryParams: query });
}
