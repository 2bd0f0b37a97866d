import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicFlightFaresGuard } from '~/flight/search/public-flight-step.guards';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicCabinsPageBase } from './public-cabins.page.base';
import { PublicFaresComponent } from './public-fares.component';
import { PublicFlightCardComponent } from './public-flight-card.component';

@Component({
  selector: 'app-public-flight-item-cabins',
  imports: [Ionic, BackButtonComponent, PublicFaresComponent, PublicFlightCardComponent],
  template: `
    <ion-header class="ui-band">
      <ion-toolbar>
        <app-back-button [defaultHref]="listPath" />
        <ion-title>
          {{ flight()?.FromCityName }}
          <ion-icon name="airplane" aria-label="到" />
          {{ flight()?.ToCityName }}
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body"></div>
      @if (flight(); as flight) {
        <app-public-flight-card [flight]="flight" />
      }
      <app-public-fares [list]="list" (rules)="openrules($event)" (book)="onBookTicket($event)" />
    </ion-content>
  `,
})
export class PublicFlightItemCabinsPage extends PublicCabinsPageBase {}

export const PublicFlightItemCabinsPageModule = screenRoutes(
  PublicFlightItemCabinsPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightFaresGuard,
);
