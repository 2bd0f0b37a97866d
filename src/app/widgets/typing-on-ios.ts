import { hostInfo } from '~/core/helper/host-info';

/**
 * iOS enlarges the page at fields with small text, and leaves it pushed up when its keyboard closes.
 * Two fingers enlarge there all the same. Called once, when the app starts.
 */
export function keepStillWhileTyping(): void {
  if (hostInfo.system !== 'ios') return;
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
  document.addEventListener('focusout', ({ target }) => {
    const { offsetHeight, clientHeight } = document.documentElement;
    const isField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
    if (isField && offsetHeight <= clientHeight) document.body.scrollIntoView();
  });
}
