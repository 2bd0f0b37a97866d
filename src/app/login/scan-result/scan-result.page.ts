import { Component, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { type CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { ScanResultBase, scanResultImports } from '../scan/scan-result.base';
import type { Scanned } from '../scan/scanned-text';

/** What a code holds that was scanned in the app. Every way out leads home. */
@Component({
  selector: 'app-scan-result',
  imports: scanResultImports,
  templateUrl: '../scan/scan-result.html',
  styleUrl: '../scan/scan-result.css',
})
export class ScanResultPage extends ScanResultBase implements CanComponentDeactivate {
  private readonly isBack = signal(false);

  canDeactivate(): boolean {
    if (this.isBack()) return true;
    this.back();
    return false;
  }

  protected leave(): Promise<boolean> {
    this.isBack.set(true);
    return CoreHelper.goRoot('');
  }

  protected async viewOf(kind: Scanned, text: string): Promise<'frame' | 'text'> {
    console.log('A code was scanned'); // never what it holds: it may log somebody in
    return kind !== 'text' && (await this.webLogin.isForFrame(text)) ? 'frame' : 'text';
  }
}

export const ScanResultPageModule = screenRoutes(ScanResultPage);
