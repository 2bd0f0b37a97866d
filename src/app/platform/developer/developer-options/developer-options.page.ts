/*
 * Lets a tester open the on-screen console, mute console.log and pick the domain for requests. The
 * signals start from the present state of the console and the API service, so reopening the page
 * shows what is in force. The route is guarded by DeveloperGuard.
 */
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { from } from 'rxjs';
import { ApiCoreService } from '~/core/api/api-core.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { debugConsole } from '~/platform/debug-console';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DeveloperGuard } from '../developer-access';

/**
 * One shared function, so that the page can tell by identity whether the log is muted, even after
 * it was closed and opened again.
 */
const silence = () => undefined;

/** For testers on a real phone: what the console shows, and where requests go until the next start. */
@Component({
  selector: 'app-developer-options',
  imports: [Ionic, FormsModule, BackButtonComponent],
  templateUrl: './developer-options.page.html',
})
export class DeveloperOptionsPage {
  private readonly api = inject(ApiCoreService);

  protected readonly hasConsole = debugConsole.isAvailable();
  protected readonly isConsoleOpen = signal(debugConsole.isOpen());
  protected readonly showLog = signal(console.log !== silence);
  protected readonly version = toSignal(from(CoreHelper.getAppVersion()));
  protected readonly domains = CoreHelper.CONFIG.debugDomains;
  protected readonly curDomain = signal(this.api.curDebugDomain?.value);

  protected showConsole(isOpen: boolean): void {
    if (isOpen) debugConsole.open();
    else debugConsole.close();
    this.isConsoleOpen.set(isOpen);
  }

  protected enableLog(isOn: boolean): void {
    this.showLog.set(isOn);
    // The original console.log is not kept, so console.info takes its place when the log is turned
    // on again.
    console.log = isOn ? console.info : silence;
  }

  protected async choose(value: string): Promise<void> {
    this.curDomain.set(value);
    // Only the first label of the present host goes into the example: with "api.example.com" and
    // the value "b.com" the question shows "api.test.b.com".
    const [label] = new URL(CoreHelper.getApiUrl()).hostname.split('.');
    const question = `是否带前缀test.，例如：${label}.test.${value}`;
    const hasTestPrefix = await answers(question);
    // Only test builds may send a password in the clear.
    const enableHttps = !CoreHelper.CONFIG.mockProBuild || (await answers('是否使用 https ?'));
    // Set only after the answers are in, so requests do not see a half-made choice; the page marks
    // the chosen domain earlier, before the first question.
    this.api.curDebugDomain = { name: value, value, hasTestPrefix, enableHttps };
  }
}

const answers = async (question: string) => !!(await CoreHelper.alert(question, true, '是', '否'));

export const DeveloperOptionsPageModule = screenRoutes(DeveloperOptionsPage, DeveloperGuard);
