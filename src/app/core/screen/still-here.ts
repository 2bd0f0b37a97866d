import { CoreHelper } from '~/core/helper/core-helper';

/**
 * Call it when an action starts. After a wait the result tells whether the user is still on the same
 * screen: what he has left must not open another one, nor say anything.
 */
export function stillHere(): () => boolean {
  const { url } = CoreHelper.Router;
  return () => CoreHelper.Router.url === url;
}
