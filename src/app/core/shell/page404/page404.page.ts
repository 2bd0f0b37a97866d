/*
 * Tells the user that no page was found and names the address asked for. Its routes are made with
 * `ToDefaultRouteGuard`.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { ToDefaultRouteGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

@Component({
  selector: 'app-page404',
  imports: [BackButtonComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>页面未找到</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-state">
        <p>
          当前路由
          <ion-text color="primary"
            ><code>{{ url }}</code></ion-text
          >
          未找到对应的页面
        </p>
      </div>
    </ion-content>
  `,
})
export class Page404Page {
  /**
   * Read while the page is being created, as the router has a current navigation only until it
   * ends. Without one this is `undefined`, and the address stays blank.
   */
  protected readonly url = inject(Router).currentNavigation()?.finalUrl?.toString();
}

export const Page404PageModule = screenRoutes(Page404Page, ToDefaultRouteGuard);
