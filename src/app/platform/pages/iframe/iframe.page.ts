import { Component, computed, inject, input } from '@angular/core';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { frameAddress, strangeSite } from '../page-address';
import { WebFrameComponent } from '../web-frame.component';

/** A bare web page, for links into the app. */
@Component({
  selector: 'app-iframe',
  imports: [BackButtonComponent, Ionic, WebFrameComponent],
  template: `
    @if (needsBack || site()) {
      <ion-header>
        <ion-toolbar>
          <app-back-button />
          <ion-title>{{ site() }}</ion-title>
        </ion-toolbar>
      </ion-header>
    }
    <ion-content [scrollY]="false"><app-web-frame [url]="url()" /></ion-content>
  `,
})
export class IframePage {
  /** From the query of the route. */
  readonly url = input<string>();
  protected readonly site = computed(() => strangeSite(frameAddress(this.url())));
  /** These phones have no back button of their own. */
  protected readonly needsBack =
    CoreHelper.isApp() && CoreHelper.isIos && inject(BackService).canGoBack();
}

export const IframePageModule = screenRoutes(IframePage);
