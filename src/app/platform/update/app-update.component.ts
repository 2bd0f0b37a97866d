import { Component, computed, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { LogService } from '~/core/log/log.service';
import { pollUntil } from '~/core/time/poll';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { ask } from './ask';
import { FileService } from './file.service';
import type { OnTransfer, TransferProgress } from './update-records';

const accept = '更新';
const refuse = '忽略';
const reminder = '请您及时更新app';

/**
 * Keeps the installed app current: the package first, else the screen bundle, then a reminder while
 * the server asks for one. Covers the screens while an update runs that the user waits for.
 */
@Component({
  selector: 'app-update-comp',
  templateUrl: './app-update.component.html',
  styleUrl: './app-update.component.scss',
  host: { '[class.forceUpdate]': 'forceUpdate()' },
})
export class AppUpdateComponent implements OnInit {
  private readonly files = inject(FileService);
  private readonly log = inject(LogService);
  private readonly platform = inject(Platform);
  private readonly screen = inject(DestroyRef);
  private readonly checkVersionDue = 10_000;

  protected readonly forceUpdate = signal(false);
  protected readonly updateInfo = signal<TransferProgress>({});
  protected readonly progress = computed(() => {
    const { loaded = 0, total = 0 } = this.updateInfo();
    return total > 0 ? `${((100 * loaded) / total).toFixed(2)}%` : '';
  });

  async ngOnInit(): Promise<void> {
    if (!CoreHelper.isApp()) return;
    await this.appUpdate();
    this.startCheckVersion();
  }

  private async appUpdate(): Promise<void> {
    const { isCanUpdate, ignore: isCanIgnore } = await this.files.checkAppUpdate();
    if (!isCanUpdate) return void this.hcpUpdate();
    try {
      if (!(await ask('应用有升级更新，是否立即升级更新？', accept, refuse))) {
        // An iOS app cannot end itself.
        if (!isCanIgnore && !CoreHelper.isIos) await PluginHelper.App.exitApp();
        return;
      }
      if (CoreHelper.isIos) return void this.iosUpdate();
      const path = await this.files.updateApk(this.cover('正在更新，请稍后...'));
      if (!path?.includes('.apk')) throw LanguageHelper.getHcpUpdateErrorTip();
      if (await ask('App 下载完毕，立即安装更新？')) await this.files.openApk(path);
    } catch (error) {
      this.sendError('Android app 更新失败', error);
      void CoreHelper.alert(error);
    } finally {
      this.forceUpdate.set(false);
    }
  }

  private async iosUpdate(): Promise<void> {
    const question = 'ios 更新需要跳转到 App Store，现在跳转更新？';
    const { getConfirmTip, getCancelTip } = LanguageHelper;
    if (!(await ask(question, getConfirmTip(), getCancelTip()))) return;
    this.forceUpdate.set(true);
    try {
      await this.openStorePage();
    } catch (error) {
      this.sendError('ios app 更新失败', error);
      void CoreHelper.alert(LanguageHelper.getHcpUpdateErrorTip());
    } finally {
      this.forceUpdate.set(false);
    }
  }

  /** A declined update is fetched all the same, but shows from the next start on. */
  private async hcpUpdate(): Promise<void> {
    const { isHcpCanUpdate, ignore, updateDescriptions = [] } = await this.files.checkHcpUpdate();
    if (!isHcpCanUpdate) return;
    const question = updateDescriptions.some(Boolean)
      ? updateDescriptions.join(';')
      : '是否立即更新重要基础数据？';
    // The overlay's state is no answer: the reminder changes it, too.
    const isAwaited = !ignore || (await ask(question, accept, refuse));
    try {
      const address = await this.files.hcpUpdate(
        isAwaited ? this.cover('正在初始化...') : undefined,
      );
      if (isAwaited && address.includes('index.html')) await this.files.openNewVersion(address);
    } catch (error) {
      this.sendError('热更失败', error);
      if (isAwaited) void CoreHelper.alert(LanguageHelper.getHcpUpdateErrorTip());
    } finally {
      if (isAwaited) this.forceUpdate.set(false);
    }
  }

  private startCheckVersion(): void {
    void pollUntil({
      check: () => this.remind(),
      everyMs: this.checkVersionDue,
      maxChecks: Infinity,
      screen: this.screen,
    });
  }

  /** Whether the reminders are over. */
  private async remind(): Promise<boolean> {
    try {
      const { canUpdate, forceIntervalCheck, updateUrl } = await this.files.checkIfVersionUpdated();
      if (canUpdate && forceIntervalCheck) {
        this.cover(reminder);
        await ask(reminder, '确定');
        if (CoreHelper.isIos) await this.openStorePage();
        else if (updateUrl) await this.openOutside(updateUrl);
        return false;
      }
    } catch (error) {
      console.error('The update reminder failed:', error);
    }
    // An update fetched meanwhile waits for the next start: until then the screens are free again.
    if (this.updateInfo().taskDesc === reminder) this.forceUpdate.set(false);
    return true;
  }

  private openStorePage(): Promise<void> {
    const id = CoreHelper.getAppStoreAppId().replace(/^id/, '');
    return this.openOutside(encodeURI(`https://apps.apple.com/cn/app/id${id}`));
  }

  private async openOutside(url: string): Promise<void> {
    await this.platform.ready();
    await PluginHelper.Browser.open({ url });
  }

  /** Covers the screens with a text, and gives what shows the progress below it. */
  private cover(taskDesc: string): OnTransfer {
    this.updateInfo.set({ taskDesc });
    this.forceUpdate.set(true);
    return ({ total, loaded }) => this.updateInfo.set({ total, loaded, taskDesc });
  }

  private sendError(title: string, error: unknown): void {
    const text = error instanceof Error ? error.message : error;
    this.log.addException({
      Error: error instanceof Error ? error.name : error,
      Message: `${title}, ${typeof text === 'string' ? text : JSON.stringify(text)}`,
      Method: 'app update',
    });
  }
}
