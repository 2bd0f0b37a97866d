import { ApplicationRef } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';

/**
 * Starts the app. Whoever has a ticket most likely sees the company home first: its code and its
 * data load while the server still tells who he is and the router finds the way there.
 */
export async function startWithHome(bootstrap: () => Promise<ApplicationRef>): Promise<void> {
  const home = CoreHelper.getTicket() && isForHome() ? loadHome() : undefined;
  const { injector } = await bootstrap();
  // The routes ask for a file again and tell when there is none.
  home?.then(({ TmcService }) => injector.get(TmcService)).catch(() => undefined);
}

const isForHome = () => /^(#\/?|#\/tabs\b.*)?$/.test(location.hash);

async function loadHome() {
  const screens = [
    import('~/core/shell/tabs/tabs.page'),
    CoreHelper.getStyle() === 'qlv'
      ? import('~/home/tab-tmc-home/tab-tmc-home-qlv.page')
      : import('~/home/tab-tmc-home/tab-tmc-home.page'),
  ];
  await Promise.all(screens);
  return import('~/core/company/tmc.service');
}
