import { filter, take } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';

/**
 * Call it when an action starts. After a wait the result tells whether the user has stayed on the
 * screen: once he has left it, also if he is back by now, it must not open another one, nor say anything.
 */
export function stillHere(): () => boolean {
  const router = CoreHelper.Router;
  const { url } = router;
  let isLeft = false;
  const leaving = router.events.pipe(
    filter(() => router.url !== url),
    take(1),
  );
  leaving.subscribe(() => (isLeft = true));
  return () => !isLeft && router.url === url;
}

/** The element's screen is neither gone nor covered by another one: what it leaves is itself. */
export const isShown = (element: Element): boolean =>
  element.isConnected && !element.closest('.ion-page-hidden');
