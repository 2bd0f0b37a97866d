import { getAuthPermissions, getIsReadPrivacy } from './consent';
import { isApp } from './device';
import { handles } from './handles';
import { jump, type JumpOptions } from './jump';

/**
 * Shows the privacy policy. With `isContinueShowPrivacy` the user is asked again afterwards, as long
 * as he has not agreed.
 */
export async function openPrivacyPage(options: JumpOptions = {}): Promise<boolean | undefined> {
  const { title = '隐私政策', url = handles.CONFIG.getPrivacyUrl(), browserOpts } = options;
  const askAgain = () =>
    options.isContinueShowPrivacy && !getIsReadPrivacy() ? getAuthPermissions() : undefined;
  await jump(handles.Router, url, {
    ...options,
    title,
    isOpenAsModal: true,
    isEnableCheckIfCanBack: false,
    isUseDotBack: false,
    isOpenInAppBrowser: isApp(),
    browserOpts: isApp()
      ? {
          ...browserOpts,
          show_header_bar: 'yes',
          show_header_bar_back_arrow: 'yes',
          show_header_bar_color: handles.CONFIG.themeColor,
          header_bar_title: title,
          onBrowserClose: () => void askAgain(),
        }
      : browserOpts,
  });
  return askAgain();
}
