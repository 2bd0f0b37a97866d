/*
 * A static screen with a back button, a title and empty content; it reads no query, keeps no state
 * and asks the server for nothing.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** Only a title: links of old lead here. */
@Component({
  selector: 'app-mms-order-confirm',
  imports: [Ionic, BackButtonComponent],
  template: `
    <ion-header>
      <ion-toolbar><app-back-button /><ion-title>确认订单</ion-title></ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class MmsOrderConfirmPage {}

export const MmsOrderConfirmPageModule = screenRoutes(MmsOrderConfirmPage);
