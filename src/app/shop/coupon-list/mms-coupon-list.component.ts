/*
 * Shows coupons in a modal that works in two modes, set by `isUseCoupon`. When collecting, a
 * button on each row calls the shop, marks the row in a local copy of the list and tells the
 * `collected` callback; leaving hands that copy back. When choosing, the whole row is the control,
 * and a tap closes the modal at once with the result.
 */
import { booleanAttribute, Component, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { ShopCouponEntity } from '~/core/records/shop';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ShopApi } from '../shop-api.service';

// Registers the icon once, when the module loads; `name="checkmark"` in the template is looked up
// by this name.
addIcons({ checkmark });

/**
 * Coupons of the shop: to collect, where it closes with the list, or to choose one for an order, where
 * it closes with that one. A second tap on the chosen one gives it up.
 */
@Component({
  selector: 'app-mms-coupon-list',
  imports: [AmountPipe, Ionic, BackButtonComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button [backFn]="leave" />
        <ion-title>优惠券</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      @for (coupon of list(); track coupon.Id) {
        <div
          class="ui-card row"
          [attr.role]="isUseCoupon() ? 'button' : null"
          [attr.tabindex]="isUseCoupon() ? 0 : null"
          [class]="coupon.IsCollect ? 'has_receive' : 'no_receive'"
          (click)="onSelect(coupon)"
          (keydown.enter)="onSelect(coupon)"
        >
          <span class="ui-price is-big"><small>￥</small>{{ coupon.Amount | amount }}</span>
          <div>
            @if (coupon.Name) {
              <b>{{ coupon.Name }}</b>
            }
            @if (!isUseCoupon()) {
              <p class="ui-sub">订单满{{ coupon.ProductAmount | amount }}元使用（不含邮费）</p>
            } @else if (+(coupon.ProductAmount || 0)) {
              <p class="ui-sub">订单满 {{ coupon.ProductAmount | amount }}元使用（不含邮费）</p>
            }
            @if (coupon.EndDate) {
              <p class="ui-sub">有效期至{{ coupon.EndDate }}</p>
            }
          </div>
          @if (isUseCoupon()) {
            @let isChosen = coupon.Id === selectedId();
            <ion-icon
              class="ui-ring"
              name="checkmark"
              [class.is-chosen]="isChosen"
              [attr.aria-label]="isChosen ? '已选' : '未选'"
            />
          } @else {
            <ion-button
              size="small"
              [disabled]="coupon.IsCollect || collecting.running()"
              (click)="onCollectCoupon(coupon)"
            >
              {{ coupon.IsCollect ? '已领取' : '领取' }}
            </ion-button>
          }
        </div>
      } @empty {
        <div class="ui-state">暂无优惠券</div>
      }
    </ion-content>
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      gap: var(--app-space-12);
    }
    .row > div {
      flex: 1;
      min-width: 0;
    }
    .row p {
      margin: 0;
    }
  `,
})
export class MmsCouponListComponent {
  private readonly shop = inject(ShopApi);
  private readonly modals = inject(ModalController);

  readonly coupons = input.required<readonly ShopCouponEntity[]>();
  /** To choose one for an order; else to collect. */
  readonly isUseCoupon = input(false, { transform: booleanAttribute });
  readonly selectedId = input<string>();
  /** Hears each collected coupon, however the list is left. */
  readonly collected = input<(id: string) => void>();

  /**
   * A writable copy of the input: collecting changes it without touching the caller's array, and a
   * new `coupons` value replaces it, local marks included.
   */
  protected readonly list = linkedSignal(() => this.coupons());
  /**
   * One runner for the whole list: while a request runs, the button of each row is disabled, not
   * just the tapped one.
   */
  protected readonly collecting = new SingleRun();
  /**
   * An arrow in a field, because the template passes it to the back button as a value and `this`
   * must stay bound.
   */
  protected readonly leave = () =>
    this.modals.dismiss(this.isUseCoupon() ? undefined : this.list());

  protected onSelect(coupon: ShopCouponEntity): void {
    // A tap on the collect button bubbles up to the row and arrives here too, so the collecting
    // mode has to ignore it.
    if (!this.isUseCoupon()) return;
    // With `selectedId` at "7", a tap on coupon "7" closes with undefined and a tap on "8" closes
    // with coupon "8". Without a selection no Id matches, so the tapped coupon is returned.
    void this.modals.dismiss(coupon.Id === this.selectedId() ? undefined : coupon);
  }

  protected async onCollectCoupon({ Id }: ShopCouponEntity): Promise<void> {
    try {
      // A falsy result ends here without a message, and the row stays open to collect.
      if (!(await this.collecting.run(() => this.shop.collectCoupon(Id)))) return;
      // Makes a new array and a new object for the row, since a signal compares by identity and
      // would not notice a change made in place.
      this.list.update((list) =>
        list.map((one) => (one.Id === Id ? { ...one, IsCollect: true } : one)),
      );
      // Called after the list is updated, so a caller that reads it on hearing the Id finds the
      // mark set.
      this.collected()?.(Id);
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }
}
