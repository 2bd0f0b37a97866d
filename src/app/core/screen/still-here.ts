import { CoreHelper } from '~/core/helper/core-helper';

/**
 * Call it when an action starts. After a wait the result tells whether the user is still on the same
 * screen: what he has left must not open another one, nor say anything.
 */
export function stillHere(): () => boolean {
  const { url } = CoreHelper.Router;
  return () => CoreHelper.Router.url === url;
}

/** The element's screen is neither gone nor covered by another one: what it leaves is itself. */
export const isShown = (element: Element): boolean =>
  element.isConnected && !element.closest('.ion-page-hidden');
