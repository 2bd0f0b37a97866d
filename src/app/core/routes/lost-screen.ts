import { Location } from '@angular/common';
import { signal } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { alert, toast } from '~/core/helper/dialogs';
import { handles } from '~/core/helper/handles';
import { SharedLoad } from '~/core/load/shared-load';
import { within } from '~/core/time/within';

export const lostScreenTip = '页面加载失败，请检查网络或刷新后重试';

/** The first screen could not be had: there is nothing else to show. */
export const isStartLost = signal(false);

/** Whether an error tells of a file that cannot be had, in the words of any browser. */
export const isLostFile = (error: unknown): boolean => /import(ed|ing) .*module/i.test(`${error}`);

const helping = new SharedLoad(help, { keep: false });

/**
 * The file of a screen or a dialog that is being opened cannot be had: there is no network, or a newer
 * release has replaced it. Some browsers never ask for it again, so the whole page is loaded anew: unasked
 * where nothing is lost by it, and only once.
 */
export const helpToLostScreen = (): Promise<void> => helping.get().catch(console.error);

async function help(): Promise<void> {
  const { Router: router, Injector: injector } = handles;
  const opened = router.currentNavigation()?.initialUrl.toString();
  const wanted = opened ?? router.url;
  const isStart = !document.querySelector('ion-router-outlet .ion-page');
  isStartLost.set(isStart);
  const page = await currentPage();
  const isFree = isStart || (!!opened && router.url.startsWith('/tabs'));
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
    const asked = fetch(document.baseURI, { cache: 'no-store' });
    const page = asked.then((reply) => (reply.ok ? reply.text() : ''));
    return await within(5000, page, () => ''); // the user waits for a word
  } catch {
    return '';
  }
}

/** Whether a page starts with another file than this one. */
function isNewer(page: string): boolean {
  const start = /\bmain-\w+\.js/.exec(page)?.[0];
  return !!start && !document.querySelector(`script[src$="${start}"]`);
}
