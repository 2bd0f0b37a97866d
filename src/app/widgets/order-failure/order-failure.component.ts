import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { isPublicHome } from '~/core/identity/roles';

/**
 * Why an order does not show. One that does not exist for this user may be another one's, whose link he
 * has opened: no second try helps, but his own orders do.
 */
@Component({
  selector: 'app-order-failure',
  imports: [IonButton],
  host: { class: 'ui-state', role: 'alert' },
  template: `
    <p>{{ reason() }}</p>
    @if (isMissing()) {
      <p>当前登录账号：{{ identity()?.Name }}</p>
      <ion-button fill="outline" (click)="openOrders()">查看我的订单</ion-button>
    } @else {
      <ion-button fill="outline" (click)="retry.emit()">点击刷新</ion-button>
    }
  `,
})
export class OrderFailureComponent {
  readonly reason = input.required<string>();
  /** The screen of his orders; by default that of his journeys. */
  readonly list = input<string>();
  readonly retry = output<void>();

  protected readonly identity = currentIdentity();
  protected readonly isMissing = computed(() => this.reason().includes('订单不存在'));

  protected openOrders(): void {
    const journeys = isPublicHome(this.identity()) ? 'public-order-list' : 'tmc-order-list';
    void CoreHelper.open(this.list() ?? journeys);
  }
}
