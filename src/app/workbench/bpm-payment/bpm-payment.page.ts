/*
 * Shows a back button and a title above an empty content area; the class keeps no state and loads
 * nothing, and screenRoutes builds its route.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

@Component({
  selector: 'app-bpm-payment',
  imports: [BackButtonComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>付款单</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class BpmPaymentPage {}

export const BpmPaymentPageModule = screenRoutes(BpmPaymentPage);
