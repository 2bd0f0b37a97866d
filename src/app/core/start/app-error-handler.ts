import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { getAppVersion, getHcpVersion } from '~/core/helper/device';
import { handles } from '~/core/helper/handles';
import { hostInfo } from '~/core/helper/host-info';
import { LogService } from '~/core/log/log.service';
import { helpToLostScreen, isLostFile } from '~/core/routes/lost-screen';

/** Reports what no screen has caught, and frees the user from a loading overlay left behind. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    // What browsers say when a change of size takes them a second pass: nothing has failed.
    if (/ResizeObserver loop/.test(`${error}`)) return;
    console.error(error);
    // A tap that opens nothing would go unexplained.
    if (isLostFile(error)) void helpToLostScreen();
    setTimeout(() => void dismissLoading().catch(console.error), 5000);
    this.report(error).catch(console.error);
  }

  private async report(error: unknown): Promise<void> {
    const Message = `${LanguageHelper.getApiMobileAppError()},来自 ${await platformText()}`;
    const log = this.injector.get(LogService); // it stands on services that may have failed
    log.addException({ Message, Method: 'AppErrorHandler_', Error: error });
  }
}

async function dismissLoading(): Promise<void> {
  await (await handles.loadingController?.getTop())?.dismiss();
}

const pages = { wechat: 'wechatH5', dingtalk: 'DingtalkH5', wechatMini: 'WechatMini' } as const;

async function platformText(): Promise<string> {
  const system = hostInfo.system === 'ios' ? 'ios' : 'android';
  if (hostInfo.host !== 'app') {
    return `${system} ${pages[hostInfo.host as keyof typeof pages] ?? 'H5'}`;
  }
  const version = await getAppVersion().catch(() => '');
  return `${system} app(appversion=${version},hcpversion=${getHcpVersion()})`;
}
