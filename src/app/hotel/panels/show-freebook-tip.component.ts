import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { bedOutline, chevronBack, walletOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ bedOutline, chevronBack, walletOutline });

/** Explains rooms above the policy whose rest the traveller pays himself. Opened as a modal. */
@Component({
  selector: 'app-show-freebook-tip',
  imports: [Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="返回" (click)="onClose()">
            <ion-icon slot="icon-only" name="chevron-back" />
          </ion-button>
        </ion-buttons>
        <ion-title>随心住</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <div class="ui-card">
        <h2 class="ui-title">随心住</h2>
        <p>入住酒店价格超标？超标部分可个人微信、支付宝支付，优质酒店随心入住</p>
        <ol class="ui-steps">
          <li class="active">
            <h3>选择心仪的房间 <ion-icon name="bed-outline" /></h3>
          </li>
          <li class="active">
            <h3>个人支付超标部分 <ion-icon name="wallet-outline" /></h3>
          </li>
        </ol>
        <ion-button expand="block" fill="outline" (click)="onClose()">知道了</ion-button>
      </div>
    </ion-content>
  `,
})
export class ShowFreebookTipComponent {
  private readonly modals = inject(ModalController);

  protected onClose(): void {
    void this.modals.dismiss();
  }
}
