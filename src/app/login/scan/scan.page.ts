/*
 * Gives the base screen the two things it leaves open, a way out and a choice of view. A web page
 * goes into the frame without a request to test it first, and an invitation goes to another
 * screen, so its view stays undefined.
 */
import { Component, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenRoutes } from '~/core/routes/screens';
import { screenExit } from '~/core/screen/screen-exit';
import { queryOf, queryPairs } from '~/core/start/address';
import { ScanResultBase, scanResultImports } from './scan-result.base';
import type { Scanned } from './scanned-text';

/** For links to the scan result. It opens web pages at once, and invitations of companies. */
@Component({
  selector: 'app-scan',
  imports: scanResultImports,
  templateUrl: './scan-result.html',
  styleUrl: './scan-result.css',
})
export class ScanPage extends ScanResultBase {
  protected readonly leave = screenExit(signal(false));

  protected async viewOf(kind: Scanned, text: string): Promise<'frame' | 'text' | undefined> {
    if (kind !== 'invitation') return kind === 'page' ? 'frame' : 'text';
    // The address carries what the invitation says.
    const names = queryPairs(queryOf(text)).map(([name]) => name);
    // The names come from the parsed query, the values are read again from the whole text. With
    // ?path=hr-invitation&hrid=1 only hrid is handed on.
    const queryParams = Object.fromEntries(
      names
        .filter((name) => name !== 'path')
        .map((name) => [name, CoreHelper.getValueFromQueryString(name, text)]),
    );
    await CoreHelper.open('hr-invitation', queryParams);
    return undefined;
  }
}

export const ScanPageModule = screenRoutes(ScanPage);
