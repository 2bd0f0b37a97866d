import { Location } from '@angular/common';
import { signal } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { alert, toast } from '~/core/helper/dialogs';
import { handles } from '~/core/helper/handles';

export const lostScreenTip = '页面加载失败，请检查网络或刷新后重试';

/** The first screen could not be had: there is nothing else to show. */
export const isStartLost = signal(false);

/**
 * The file of the screen that is being opened cannot be had: there is no network, or a newer release has
 * replaced it. Some browsers never ask for it again, so the whole page is loaded anew: unasked where
 * nothing is lost by it, and only once.
 */
export async function helpToLostScreen(): Promise<void> {
  const { Router: router, Injector: injector } = handles;
  const wanted = router.currentNavigation()?.initialUrl.toString() ?? router.url;
  const isStart = !document.querySelector('ion-router-outlet .ion-page');
  isStartLost.set(isStart);
  const page = await currentPage();
  const isFree = isStart || router.url.startsWith('/tabs');
  const isReload = performance.getEntriesByType('navigation').some(isOfReload);
  if (isFree && !isReload && isNewer(page)) return loadAnew();
  if (isStart) return;
  if (!page) void toast(lostScreenTip, 2000);
  else if (await alert(lostScreenTip, true, '点击刷新', LanguageHelper.getCancelTip())) loadAnew();

  function loadAnew(): void {
    injector.get(Location).replaceState(wanted, '', history.state);
    location.reload();
  }
}

const isOfReload = (entry: PerformanceEntry): boolean =>
  (entry as PerformanceNavigationTiming).type === 'reload';

/** Who loads the page anew without a network loses it, with all that he has typed. */
export const isPageThere = async (): Promise<boolean> => !!(await currentPage());

/** The page as the server has it now; empty without a network. */
async function currentPage(): Promise<string> {
  try {
    const reply = await fetch(document.baseURI, { cache: 'no-store' });
    return reply.ok ? await reply.text() : '';
  } catch {
    return '';
  }
}

/** Whether a page starts with another file than this one. */
function isNewer(page: string): boolean {
  const [now, then] = [page, document.body.innerHTML].map(
    (html) => /\bmain-\w+\.js/.exec(html)?.[0],
  );
  return !!now && !!then && now !== then;
}
