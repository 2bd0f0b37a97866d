import { hostInfo } from '~/core/helper/host-info';

/**
 * iOS leaves the page pushed up when its keyboard closes. One listener brings it back after typing
 * in any field; called once, when the app starts.
 */
export function scrollBackAfterTyping(): void {
  if (hostInfo.system !== 'ios') return;
  document.addEventListener('focusout', ({ target }) => {
    const { offsetHeight, clientHeight } = document.documentElement;
    const isField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
    if (isField && offsetHeight <= clientHeight) document.body.scrollIntoView();
  });
}
