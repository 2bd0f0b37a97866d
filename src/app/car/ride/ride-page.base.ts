import type { PluginListenerHandle } from '@capacitor/core';
import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { webAddress } from '~/core/api/system-hosts';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { Ionic } from '~/core/ionic';
import { entered } from '~/core/screen/entered';
import { screenExit } from '~/core/screen/screen-exit';
import { decode } from '~/core/start/address';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { type AnyRideService, RideService } from './ride.service';

export const ridePageParts = [BackButtonComponent, Ionic, WebFrameComponent];

/**
 * The page of the partner who drives: in the app over this empty screen, in a browser of its own; elsewhere in a
 * frame.
 */
@Directive()
export abstract class RidePageBase {
  protected readonly carService: AnyRideService = inject(RideService);

  private readonly leave = screenExit(signal(false));
  private readonly listener = signal<PluginListenerHandle | undefined>(undefined);
  /** The address opened last, as it came. */
  private readonly url = signal('');

  protected readonly isApp = CoreHelper.isApp();
  protected readonly shownUrl = toSignal(this.carService.getOpenUrlSource());

  constructor() {
    if (!this.isApp) return;
    entered(({ url }, why) => why !== 'returned' && void this.openInMyBrowser(url || startUrl()));
    inject(DestroyRef).onDestroy(() => void this.listener()?.remove());
  }

  protected readonly back = async (): Promise<void> => {
    const [yes, no] = [LanguageHelper.getYesTip(), LanguageHelper.getNegativeTip()];
    if (await CoreHelper.alert('是否退出当前页面？', true, yes, no)) await this.leave();
    else if (this.url()) await this.openInMyBrowser(this.url());
  };

  private async openInMyBrowser(received: string): Promise<void> {
    this.url.set(received);
    try {
      const address = webAddress(decode(received));
      if (address && hostInfo.system === 'ios') {
        await this.openInAppBrowser(address);
        return;
      }
      if (address) await CoreHelper.payH5Url(address);
    } catch (failure) {
      console.error('Ride', failure);
      void CoreHelper.alert('用车页面打开失败，请稍后重试');
    }
    await this.leave(); // nothing is left to see here
  }

  /** The system's browser: closing it asks whether the ride is done with. */
  private async openInAppBrowser(url: string): Promise<void> {
    await this.listener()?.remove();
    const closed = () => void this.back();
    this.listener.set(await PluginHelper.Browser.addListener('browserFinished', closed));
    await PluginHelper.Browser.open({ url });
  }
}

/** What the app was started with, for a ride. */
function startUrl(): string {
  const { path, url } = CoreHelper.getQueryParamers();
  return String(path ?? '').includes('rental-car') ? String(url ?? '') : '';
}
