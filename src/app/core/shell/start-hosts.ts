/*
 * Sets up what depends on the host: the launch address and open ids for WeChat, pause and resume
 * for DingTalk, and for the app its device name, splash screen, back button and push messages.
 * Failures are logged or ignored, so one helper failing doesn't stop the others.
 */
import { inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { BackService } from '../back';

const log = (failure: unknown) => console.warn(failure);

/** Joins the app to the phone or the host program that it runs in. Needs an injection context. */
export function startHosts(): void {
  // Kept now, since `location.href` changes as the user moves on.
  WechatHelper.LaunchUrl = location.href;
  WechatHelper.keepOpenIds();
  if (CoreHelper.isDingtalkH5()) {
    // Loaded on demand, so other hosts don't fetch it.
    import('~/platform/hosts/dingtalk-helper')
      .then(({ DingtalkHelper }) => DingtalkHelper.listenResumePause())
      .catch(log);
  }
  // From here on it concerns the installed app alone.
  if (!CoreHelper.isApp()) return;

  CoreHelper.setDeviceName(CoreHelper.isAndroid ? 'android' : 'ios');
  if (CoreHelper.isAndroid) PluginHelper.StatusBar.hide().catch(() => undefined); // only looks
  setTimeout(() => void PluginHelper.SplashScreen.hide().catch(log), 3000);

  const backService = inject(BackService);
  CoreHelper.backbuttonSource.subscribe(() => backService.press().catch(log));

  const apiService = inject(ApiService);
  // Push starts whenever the status says logged in, so possibly more than once in a run.
  inject(IdentityService)
    .getStatus()
    .subscribe((isLoggedIn) => isLoggedIn && startPush(apiService).catch(log));
}

async function startPush(apiService: ApiService): Promise<void> {
  const { PushHelper } = await import('~/platform/hosts/push-helper');
  await PushHelper.initPush(apiService);
}
