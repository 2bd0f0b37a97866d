import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { add, multiply } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { MmsShopcartEntity } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { ConfigService } from '~/core/storage/config.service';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { ShopCartService } from '../shop-cart.service';
import { LineCounts } from './line-counts';

/** What the user has put into his cart: he counts, deletes, and chooses what to buy now. */
@Component({
  selector: 'app-mms-shopcart',
  imports: [AmountPipe, Ionic, AddNumberComponent, BackButtonComponent, LazyLoadDirective],
  templateUrl: './mms-shopcart.page.html',
  styles: `
    ion-checkbox {
      pointer-events: none; /* the card or the bar around it takes the tap */
    }
    .all {
      display: flex;
      align-items: center;
      gap: var(--app-space-8);
      min-width: 4em; /* the box and two characters */
      text-wrap: balance;
      min-height: var(--app-tap);
      padding: 0;
      font-size: var(--app-text-m);
    }
  `,
})
export class MmsShopcartPage {
  private readonly cart = inject(ShopCartService);
  private readonly counts = new LineCounts(
    (id, count) => this.cart.modifyCartGoods(id, count),
    (failure) => {
      void CoreHelper.alert(failure);
      void this.cart.reload(); // the line may be gone
    },
  );
  private readonly active = signal<ReadonlySet<string>>(new Set());

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly loading = signal(false);
  protected readonly failure = signal('');
  protected readonly isEdit = signal(false);
  protected readonly action = new SingleRun();
  protected readonly lines = computed(() =>
    this.cart.shopcarts().map((line) => ({
      ...line,
      Count: this.counts.stepped()[line.Id] ?? line.Count,
      isActive: this.active().has(line.Id),
    })),
  );
  protected readonly chosen = computed(() => this.lines().filter(({ isActive }) => isActive));
  protected readonly isSelectAll = computed(() => this.chosen().length === this.lines().length);
  protected readonly totalPrice = computed(() =>
    add(...this.chosen().map(({ Price, Count }) => multiply(Price, Count))),
  );

  constructor() {
    entered(() => void this.load());
    inject(DestroyRef).onDestroy(() => void this.counts.flush());
  }

  protected async load(): Promise<void> {
    this.failure.set('');
    this.loading.set(true);
    try {
      await this.cart.load();
    } catch (failure) {
      if (failure) this.failure.set(CoreHelper.reasonOf(failure));
    } finally {
      this.loading.set(false);
    }
  }

  protected onToggleActive({ Id }: MmsShopcartEntity): void {
    this.active.update((active) => {
      const next = new Set(active);
      if (!next.delete(Id)) next.add(Id);
      return next;
    });
  }

  protected onToggleSelectAll(): void {
    this.active.set(new Set(this.isSelectAll() ? [] : this.lines().map(({ Id }) => Id)));
  }

  protected onModify({ Id }: MmsShopcartEntity, count: number): void {
    this.counts.set(Id, count);
  }

  protected async onDeletGoods(): Promise<void> {
    const ids = this.chosen().map(({ Id }) => Id);
    if (!ids.length) return;
    if (!(await CoreHelper.alert('确定删除所选商品吗?', true, '确定', '取消'))) return;
    this.counts.drop(ids);
    await this.action
      .run(() => this.cart.removeGoodsFromCart(ids))
      .catch((failure) => CoreHelper.alert(failure));
  }

  protected async onSettlement(): Promise<void> {
    if (!this.chosen().length) {
      void CoreHelper.toast('请选择物品', 1400, 'middle');
      return;
    }
    await this.action.run(async () => {
      const isHere = stillHere();
      if (!(await this.counts.flush()) || !isHere()) return;
      this.cart.settle(this.cart.shopcarts().filter(({ Id }) => this.active().has(Id)));
      await CoreHelper.open('mms-settlement');
    });
  }

  protected onGoShopping(): void {
    void CoreHelper.open('tabs/tab-public-home');
  }
}

export const MmsShopcartPageModule = screenRoutes(MmsShopcartPage);
