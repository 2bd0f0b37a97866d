import { Component, computed, input, model, output, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { GoodsType } from '~/core/records/enums';
import type { GoodsDetailEntity, GoodsProductEntity, SkuValueEntity } from '~/core/records/shop';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { GoodsPriceComponent } from './goods-price.component';
import { isBlocked, type Marks } from './variants';

/** Lets the user choose a variant and how many of it. */
@Component({
  selector: 'app-variant-panel',
  imports: [Ionic, AddNumberComponent, BookingSheetComponent, GoodsPriceComponent],
  templateUrl: './variant-panel.component.html',
  styleUrl: '../options.css',
})
export class VariantPanelComponent {
  readonly detail = input.required<GoodsDetailEntity>();
  readonly selection = input<GoodsProductEntity>();
  readonly marks = model.required<Marks>();
  readonly count = model.required<number>();
  /** The user left the panel. */
  readonly away = output();
  readonly add = output();
  readonly buy = output();

  /** Until something is tapped no value is blocked. */
  private readonly isTapped = signal(false);
  protected readonly skus = computed(() => {
    const { Type, Skus } = this.detail();
    const marks = this.marks();
    const isTapped = this.isTapped();
    if (Type !== GoodsType.Sku || !Skus) return [];
    return Skus.map((sku) => ({
      Name: sku.Name,
      values: (sku.Values ?? []).map((value) => ({
        value,
        isOn: marks.values[sku.Name] === value.Value,
        isOff: isTapped && isBlocked(Skus, marks.values, sku, value),
      })),
    }));
  });
  protected readonly products = computed(() =>
    this.detail().Type === GoodsType.Product ? (this.detail().GoodsProducts ?? []) : [],
  );
  protected readonly price = computed(() => {
    const price = this.selection()?.Price;
    return Number(price || 0) ? String(price) : '';
  });
  protected readonly stock = computed(() => Number(this.selection()?.Count ?? 0));

  /** A second tap takes the mark away: it may stand in the way of another variant. */
  protected onValue(name: string, { Value }: SkuValueEntity): void {
    const { [name]: held, ...others } = this.marks().values;
    this.mark({ values: held === Value ? others : { ...others, [name]: Value }, tapped: name });
  }

  protected onProduct({ Id }: GoodsProductEntity): void {
    this.mark({ values: {}, productId: Id });
  }

  private mark(marks: Marks): void {
    this.isTapped.set(true);
    this.marks.set(marks);
    this.count.set(1);
    queueMicrotask(() => {
      if (this.selection() && this.stock() <= 0) void CoreHelper.toast('库存不足', 1800);
    });
  }
}
