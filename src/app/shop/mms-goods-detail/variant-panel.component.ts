import { Component, computed, input, model, output, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { GoodsType } from '~/core/records/enums';
import type { GoodsDetailEntity, GoodsProductEntity, SkuValueEntity } from '~/core/records/shop';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { GoodsPriceComponent } from './goods-price.component';
import { isBlocked, type Marks, selectionOf } from './variants';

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
      values: (sku.Values ?? []).map((value) => {
        const isOn = marks.values[sku.Name] === value.Value;
        const isOff = !isOn && isTapped && isBlocked(Skus, marks.values, sku, value);
        return { value, isOn, isOff };
      }),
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

  /** Which of the marks is in the way, the user decides. */
  protected onBlocked(): void {
    void CoreHelper.toast('没有这种搭配，再点一次已选项可取消选择', 1800);
  }

  protected onProduct({ Id }: GoodsProductEntity): void {
    this.mark({ values: {}, productId: Id });
  }

  private mark(marks: Marks): void {
    this.isTapped.set(true);
    this.marks.set(marks);
    this.count.set(1);
    const chosen = selectionOf(this.detail(), marks);
    if (chosen && Number(chosen.Count || 0) <= 0) void CoreHelper.toast('库存不足', 1800);
    // Right after opening nothing is blocked yet: the marks may fit no variant.
    else if (!chosen && this.skus().every(({ Name }) => marks.values[Name])) this.onBlocked();
  }
}
