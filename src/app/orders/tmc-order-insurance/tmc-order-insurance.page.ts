import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** Shows which insurances there are; nothing can be bought here. */
@Component({
  selector: 'app-tmc-order-insurance',
  imports: [Ionic, BackButtonComponent],
  template: `
    <ion-header class="ui-band">
      <ion-toolbar>
        <app-back-button />
        <ion-title>购买保险</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body"></div>
      <div class="ui-card is-flush">
        <h2 class="ui-title ui-pad">购买保险</h2>
        <ion-radio-group allowEmptySelection>
          @for (product of products; track $index) {
            <ion-item [lines]="$last ? 'none' : 'inset'">
              <ion-radio justify="space-between" [value]="$index">
                {{ product.name }} <ion-text color="secondary">{{ product.price }}</ion-text>
              </ion-radio>
            </ion-item>
          }
        </ion-radio-group>
      </div>
    </ion-content>
    <ion-footer>
      <div class="ui-bar">
        <ion-button color="secondary" (click)="onPayIns()">确 定</ion-button>
      </div>
    </ion-footer>
  `,
})
export class TmcOrderInsurancePage {
  private readonly product = { name: '7天交通工具意外险', price: '￥20/人' };

  protected readonly products = [this.product, this.product];

  /** Nothing is sold yet. */
  protected onPayIns(): void {
    return;
  }
}

export const TmcOrderInsurancePageModule = screenRoutes(TmcOrderInsurancePage, StyleRouteGuard);
