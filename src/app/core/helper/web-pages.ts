import type { PluginListenerHandle } from '@capacitor/core';
import { isTrustedPage, webAddress, withQuery } from '~/core/api/system-hosts';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { screenClass } from './screen-classes';

/** How the app's own browser looks, and what follows when it closes. */
export interface BrowserOptions {
  /** Forgets what earlier visits left. */
  clearcache?: 'yes';
  show_header_bar?: 'yes' | 'no';
  show_header_bar_back_arrow?: 'yes' | 'no';
  header_bar_title?: string;
  show_header_bar_color?: string;
  show_header_bar_close_color?: string;
  show_header_bar_nav_btn_color?: string;
  progressBarColor?: string;
  target?: string;
  onBrowserClose?: () => void;
}

/** What the framed-page screen takes. */
export interface PageOptions {
  title?: string;
  isHideTitle?: boolean;
  hideBack?: boolean;
  isOpenAsModal?: boolean;
  /** Back first asks the page whether it can go back itself. */
  isEnableCheckIfCanBack?: boolean;
}

/** In the installed app a frame can reach the phone: the pages of strangers open in its browser. */
export const mustLeaveApp = (url: string): boolean =>
  hostInfo.host === 'app' && !isTrustedPage(url);

/** Shows a web page in a frame over the screen; resolves when it is closed. */
export async function openUrlPage(url: string, options: PageOptions = {}): Promise<void> {
  if (webAddress(url) && mustLeaveApp(url)) {
    await openInAppBrowser(url, { header_bar_title: options.title });
    return;
  }
  const { title, isHideTitle, hideBack, isEnableCheckIfCanBack } = options;
  const inputs = { title, isHideTitle, hideBack, isEnableCheckIfCanBack };
  const given = Object.entries(inputs).filter(([, value]) => value !== undefined);
  const modal = await handles.modalController.create({
    component: await screenClass('OpenUrlComponent'),
    componentProps: { ...Object.fromEntries(given), url, isOpenAsModal: true },
    backdropDismiss: !!isHideTitle, // a tap beside a bank's page is no way out of the payment
  });
  await modal.present();
  await modal.onDidDismiss();
}

/** Opens an address in the installed app's browser; false when that fails. */
export async function openInAppBrowser(
  address: string,
  { onBrowserClose, ...features }: BrowserOptions = {},
): Promise<boolean> {
  const target = webAddress(address);
  if (!target) return false;
  const isMarked = target.toLowerCase().includes('opentype');
  const url = isMarked ? target : withQuery(target, { opentype: 'native' });
  let listener: PluginListenerHandle | undefined;
  const close = () => {
    void listener?.remove();
    onBrowserClose?.();
  };
  try {
    await handles.platform.ready();
    if (hostInfo.system === 'ios') {
      listener = await PluginHelper.Browser.addListener('browserFinished', close);
      // The system's browser refuses characters that an address may not hold.
      await PluginHelper.Browser.open({
        url: new URL(url).href,
        windowName: features.header_bar_title,
      });
      return true;
    }
    const { MyBrowser } = PluginHelper;
    listener = await MyBrowser.addListener('MyBrowserFinished', close);
    await MyBrowser.showWebPage({ url, features }).catch(() => payH5Url(url).then(close));
    return true;
  } catch (error) {
    void listener?.remove();
    console.error('openInAppBrowser', error);
    return false;
  }
}

/** Opens a payment page; on Android the result tells the payment's own code. */
export const payH5Url = (address: string): Promise<{ payResultCode?: string }> =>
  PluginHelper.Ali.payH5Url({ h5PayUrl: address }) as Promise<{ payResultCode?: string }>;
