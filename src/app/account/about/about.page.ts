import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Company } from '~/core/company/company';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { userData } from '~/core/load/user-data';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ConfigService } from '~/core/storage/config.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { servicePhone } from '../contact/service-phone';

/** The product, its version and whom to call. */
@Component({
  selector: 'app-about',
  imports: [BackButtonComponent, Ionic, LazyLoadDirective],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>关于我们</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <div class="ui-state">
        <img
          alt="公司logo"
          [lazyLoad]="config()?.LogoImageUrl"
          [loadingImage]="config()?.PrerenderImageUrl"
          [defaultImage]="config()?.DefaultImageUrl"
        />
        @if (version()) {
          <small class="ui-sub">Version {{ version() }}</small>
        }
      </div>
      <ion-list inset>
        <ion-item>
          <ion-label>版权方</ion-label>
          <ion-note slot="end">{{ rightsHolder }}</ion-note>
        </ion-item>
        <ion-item>
          <ion-label>联系我们</ion-label>
          <ion-note slot="end" class="ui-num">{{ company.value()?.Telephone || phone }}</ion-note>
        </ion-item>
        <ion-item detail lines="none">
          <ion-label>版本介绍</ion-label>
          <ion-note slot="end">{{ version() && 'V ' + version() }}</ion-note>
        </ion-item>
      </ion-list>
    </ion-content>
  `,
  styles: `
    .ui-state {
      padding-bottom: var(--app-space-24);
    }
    img {
      max-width: 160px;
      max-height: 80px;
    }
  `,
})
export class AboutPage {
  protected readonly company = userData(inject(Company).getTmc);
  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly version = signal('');
  protected readonly phone = servicePhone();
  protected readonly rightsHolder = CoreHelper.CONFIG.rightsHolder;

  constructor() {
    CoreHelper.getRunningVersion().then(
      (version) => this.version.set(version),
      (failure) => console.error('App version', failure),
    );
  }
}

export const AboutPagePageModule = screenRoutes(AboutPage, AuthorizeGuard, StyleRouteGuard);
