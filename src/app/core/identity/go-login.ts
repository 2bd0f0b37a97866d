import { CoreHelper } from '~/core/helper/core-helper';
import { quietUntilTouched } from '~/core/helper/dialogs';

export interface LoginWay {
  /** Comes back to the current screen after the login. */
  readonly remember?: boolean;
  /** The device does not log in by itself again in this run. */
  readonly preventAutoLogin?: boolean;
  /** Nothing lies behind the login screen. */
  readonly asRoot?: boolean;
  readonly queryParams?: Record<string, unknown>;
}

/** Sends the user to log in; nothing when that screen is there already. */
export async function goLogin(way: LoginWay = {}): Promise<void> {
  if (way.preventAutoLogin) CoreHelper.preventAutoLogin = true;
  const { url } = CoreHelper.Router;
  const path = CoreHelper.getRoutePath('login');
  if (CoreHelper.getNormalizedPath(url) === path) return;
  if (way.remember) {
    CoreHelper.setToPageAfterAuthorize({ path: url });
    quietUntilTouched();
  }
  const extras = { queryParams: way.queryParams };
  await (way.asRoot ? CoreHelper.goRoot(path, extras) : CoreHelper.go(path, extras));
}
