/*
 * Offers the order list of the shop as a card: the header opens it without a particular status,
 * each tile with its own. Both ways end in open(), which adds the offline mark when the card
 * stands for orders made outside the shop.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, chevronForward, cubeOutline, walletOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { OrderStatusType } from '~/core/records/order-enums';

addIcons({
  checkmarkCircleOutline,
  chevronForward,
  cubeOutline,
  walletOutline,
});

/** Leads to the user's orders in the shop, or to those made outside it, by their status. */
@Component({
  selector: 'app-shop-orders',
  imports: [Ionic],
  template: `
    <header (click)="open('')">
      <button type="button" class="ui-title">{{ isOffline() ? '线下订单' : '商品订单' }}</button>
      <ng-content />
      <ion-icon class="ui-go" name="chevron-forward" aria-hidden="true" />
    </header>
    <div class="ui-tiles is-four">
      @for (entry of entries; track entry.status) {
        <button type="button" (click)="open(entry.status)">
          <i class="ui-tile is-quiet"><ion-icon [name]="entry.icon" /></i>{{ entry.text }}
        </button>
      }
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      gap: var(--app-space-8);
      margin-top: -10px;
    }
    header > .ui-title {
      flex: 1;
      min-height: var(--app-tap);
      margin: 0;
      text-align: start;
    }
  `,
  host: { class: 'ui-card' },
})
export class ShopOrdersComponent {
  /**
   * Besides the target of the taps this switches the title. The title button has no handler of its
   * own: its click, by finger or keyboard, bubbles up to the header, and so does a click on
   * projected content unless that stops it.
   */
  readonly isOffline = input(false, { transform: booleanAttribute });

  /**
   * The status also serves as the track key in the template, so no two entries may share one.
   */
  protected readonly entries = [
    { text: '待付款', status: OrderStatusType.WaitPay, icon: 'wallet-outline' },
    { text: '待收货', status: OrderStatusType.WaitSign, icon: 'cube-outline' },
    { text: '已完成', status: OrderStatusType.Finish, icon: 'checkmark-circle-outline' },
    { text: '已取消', status: OrderStatusType.Cancel, icon: 'close-circle-outline' },
  ];

  /**
   * The header passes '' as the status. The isOffline key is added just for offline orders and is
   * otherwise absent rather than false.
   */
  protected open(status: string): void {
    void CoreHelper.open(
      'mms-order-list',
      this.isOffline() ? { status, isOffline: true } : { status },
    );
  }
}
