import { Component, inject, signal } from '@angular/core';
import { givenPage } from '~/core/api/system-hosts';
import type { WorkbenchGroup } from '~/core/company/company.records';
import { HrService } from '~/core/company/hr.service';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';

/** Where travel costs are claimed, as the user's workbench names it. */
export function claimsAddress(groups: readonly WorkbenchGroup[] | null): string {
  for (const { Value } of groups ?? []) {
    const entry = Value?.find(({ Name }) => Name === '差旅报销');
    if (entry) return entry.Url?.url ?? '';
  }
  return '';
}

/** The company's page for travel costs, as a tab. */
@Component({
  selector: 'app-tab-tmc-bx',
  imports: [Ionic, WebFrameComponent],
  template: `
    <ion-content [scrollY]="false">
      @if (url(); as address) {
        <app-web-frame [url]="address" name="差旅报销" />
      }
    </ion-content>
  `,
})
export class TabTmcBxPage {
  private readonly hrService = inject(HrService);

  protected readonly url = signal('');

  constructor() {
    void this.getUrl();
  }

  /** Without an address the tab stays empty. */
  private async getUrl(): Promise<void> {
    const groups = await this.hrService.getWorkbenches().catch(() => null);
    this.url.set(givenPage(claimsAddress(groups)));
  }
}

export const TabTmcBxPageModule = screenRoutes(TabTmcBxPage, StyleRouteGuard);
