/*
 * Draws the tab bar of the workbench and defines the child routes behind it. The path of each tab
 * must equal the key of a child route, or the tab leads nowhere. Its icon must be registered with
 * addIcons under the matching name: receiptOutline there is 'receipt-outline' in the tab. An empty
 * path is redirected to the orders.
 */
import { Component } from '@angular/core';
import type { Routes } from '@angular/router';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { addIcons } from 'ionicons';
import {
  bookOutline,
  cardOutline,
  eyeOutline,
  pricetagsOutline,
  receiptOutline,
} from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard, BpmIdGuard } from '~/core/routes/guards';
import { redirects, screens } from '~/core/routes/screens';
import { RouterTabs } from '~/core/shell/tabs/router-tabs.component';

addIcons({ bookOutline, cardOutline, eyeOutline, pricetagsOutline, receiptOutline });

/** The business workbench: its five lists, each a tab. */
@Component({
  selector: 'app-bpm-home',
  imports: [Ionic, IonTabBar, IonTabButton, RouterTabs],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        @for (tab of tabs; track tab.path) {
          <ion-tab-button [tab]="tab.path">
            <ion-icon [name]="tab.icon" />
            <ion-label>{{ tab.name }}</ion-label>
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class BpmHomePage {
  protected readonly tabs = [
    { path: 'order', name: '订单', icon: 'receipt-outline' },
    { path: 'diary', name: '日志', icon: 'book-outline' },
    { path: 'diary-supervisor', name: '监督', icon: 'eye-outline' },
    { path: 'quotation', name: '报价', icon: 'pricetags-outline' },
    { path: 'payment', name: '付款', icon: 'card-outline' },
  ];
}

/**
 * The guards stand on the parent route, so they must be passed before a tab is shown, whichever
 * one the address names.
 */
export const BpmHomePageModule: Routes = [
  {
    path: '',
    component: BpmHomePage,
    canActivate: [AuthorizeGuard, BpmIdGuard],
    children: [
      ...redirects({ '': 'order' }),
      ...screens({
        // Each value is a function, so the code of a screen is fetched when the function is called
        // and not together with the workbench.
        order: () => import('~/workbench/bpm-order/bpm-order.page'),
        diary: () => import('~/workbench/diary/diary.page'),
        'diary-supervisor': () => import('~/workbench/diary-supervisor/diary-supervisor.page'),
        quotation: () => import('~/workbench/quotation/quotation.page'),
        payment: () => import('~/workbench/bpm-payment/bpm-payment.page'),
      }),
    ],
  },
];
