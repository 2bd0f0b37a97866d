/*
 * Draws a scan button where a scanner exists and handles its tap. A tap first needs a logged-in
 * identity and then takes one of two paths. In the installed app the scan service opens the camera
 * screen and its text is emitted to the parent; in WeChat the SDK scans and the text goes straight
 * to openScanResult. In WeChat the button also waits for the SDK, whose start the constructor
 * triggers.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { goLogin } from '~/core/identity/go-login';
import { awaitedWechatSdk } from '~/core/start/wechat-sdk';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { openScanResult } from './open-scan-result';
import { ScanService } from './scan.service';

/**
 * The button that scans a code, with the look of what stands inside it. Only the installed app and
 * WeChat have a scanner; what WeChat reads always opens at once.
 */
@Component({
  selector: 'app-scan-comp',
  imports: [IonButton, IonIcon],
  template: `
    @if (isShown()) {
      <ion-button fill="clear" [attr.aria-label]="label" (click)="onScan()">
        <ng-content>
          @if (showText()) {
            <span><ion-icon name="scan-outline" aria-hidden="true" />{{ label }}</span>
          } @else {
            <ion-icon slot="icon-only" name="scan-outline" aria-hidden="true" />
          }
        </ng-content>
      </ion-button>
    }
  `,
  styles: `
    span {
      display: grid;
      justify-items: center;
      font-size: var(--app-text-xs);
    }
  `,
})
export class ScanComponent {
  private readonly scanService = inject(ScanService);
  private readonly identity = currentIdentity();
  /**
   * Undefined until the source first emits, which keeps the button hidden just as false does.
   */
  private readonly isWechatReady = toSignal(WechatHelper.isReadyFinishObservable);

  /** In the installed app the result comes back here instead of opening by itself. */
  readonly isAutoCloseScanPage = input(false, { transform: booleanAttribute });
  readonly showText = input(false, { transform: booleanAttribute });
  readonly canShow = input(true, { transform: booleanAttribute });
  /** What this button's own scans have read. */
  readonly scanResult = output<string>();

  protected readonly label = LanguageHelper.getJSSDKScanTextTip();
  /**
   * The installed app needs no readiness; WeChat's part is evaluated again whenever the ready
   * signal changes.
   */
  protected readonly isShown = computed(
    () =>
      this.canShow() && (CoreHelper.isApp() || (CoreHelper.isWechatH5() && this.isWechatReady())),
  );

  constructor() {
    // A failure here is only logged, and the button then stays hidden for as long as no readiness
    // is reported.
    if (CoreHelper.isWechatH5()) awaitedWechatSdk().then(WechatHelper.ready).catch(console.warn);
  }

  protected async onScan(): Promise<void> {
    const { Id, Ticket } = this.identity() ?? {};
    if (!Id || !Ticket) return goLogin();
    if (CoreHelper.isApp()) {
      // Without isAutoCloseScanPage the scanner's screen opens the result itself, and the text is
      // still emitted here. A second tap during a scan gets undefined, and like an empty text that
      // emits nothing.
      const text = await this.scanService.getScanResultAsync(this.isAutoCloseScanPage());
      if (text) this.scanResult.emit(text);
    } else {
      // The "void" turns a failure into undefined once the alert is shown, so nothing opens. An
      // empty text is not undefined and does open.
      const text = await WechatHelper.scan().catch((failure) => void CoreHelper.alert(failure));
      if (text !== undefined) await openScanResult(text);
    }
  }
}
