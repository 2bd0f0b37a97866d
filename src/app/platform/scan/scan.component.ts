import { booleanAttribute, Component, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ScanService } from './scan.service';

/** The button that scans a code. Only the installed app and WeChat have a scanner. */
@Component({
  selector: 'app-scan-comp',
  imports: [Ionic],
  template: `
    @if (hasScanner) {
      <ion-button fill="clear" aria-label="扫一扫" (click)="scan()">
        <ion-icon slot="icon-only" name="scan-outline" />
      </ion-button>
    }
  `,
})
export class ScanComponent {
  private readonly scanService = inject(ScanService);

  /** In the installed app the result comes back here instead of opening a screen of its own. */
  readonly isAutoCloseScanPage = input(false, { transform: booleanAttribute });
  readonly scanResult = outputFromObservable(this.scanService.getScanResultSource());

  protected readonly hasScanner = CoreHelper.isApp() || CoreHelper.isWechatH5();

  protected async scan(): Promise<void> {
    try {
      this.scanService.setScanResultSource((await this.scanService.getScanResultAsync()) ?? '');
    } catch (failure) {
      await CoreHelper.alert(failure);
    }
  }
}
