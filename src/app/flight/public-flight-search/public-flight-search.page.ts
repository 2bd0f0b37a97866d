import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicFlightSearchPageBase } from './public-flight-search.base';

/** The search, one way or there and back. */
@Component({
  selector: 'app-public-flight-search',
  imports: [Ionic, BackButtonComponent, DomesticSearchComponent],
  template: `
    <ion-header class="ui-band" aria-label="机票查询">
      <ion-toolbar>
        <app-back-button defaultHref="" />
        <ion-title>机票查询</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body has-lines is-tall"></div>
      <div class="ui-card ui-search">
        <app-domestic-search
          look="qlv"
          [hasKinds]="true"
          [search]="searchFlightModel()"
          [isTurning]="isSwapingCity()"
          (kind)="onRoundTrip($event === 'single')"
          (place)="onSelectCity($event)"
          (swap)="onSwapCity()"
          (day)="onSelecFlyDate($event)"
        />
        <ion-button expand="block" (click)="searchFlight()">查询航班</ion-button>
      </div>
    </ion-content>
  `,
})
export class PublicFlightSearchPage extends PublicFlightSearchPageBase {}

export const PublicFlightSearchPageModule = screenRoutes(
  PublicFlightSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
