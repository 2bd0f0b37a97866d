import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { BookingPickers } from '~/booking/form/booking-pickers';
import type { CostCenter, CostCenterChange } from '~/booking/form/combind-info';
import { PickOrTypeField } from '~/booking/form/pick-or-type-field/pick-or-type-field.component';

/** The cost centre that a traveller's journey is charged to. */
@Component({
  selector: 'app-book-costcenter-comp',
  imports: [PickOrTypeField],
  template: `
    <app-pick-or-type-field
      [label]="langOpt().CostCenter"
      [otherLabel]="langOpt().Other"
      [value]="state().costCenter.name"
      [texts]="[
        { placeholder: '名称', value: state().otherCostCenterName },
        { placeholder: '代码', value: state().otherCostCenterCode },
      ]"
      [isOther]="state().isOtherCostCenter"
      (isOtherChange)="change({ isOtherCostCenter: $event })"
      (typed)="
        change(
          $event.index ? { otherCostCenterCode: $event.text } : { otherCostCenterName: $event.text }
        )
      "
      (pick)="searchCostCenter()"
    />
  `,
})
export class BookCostcenterComponent {
  private readonly pickers = inject(BookingPickers);

  readonly costCenter = input<CostCenter>({});
  readonly isOtherCostCenter = input(false);
  readonly otherCostCenterCode = input<string>();
  readonly otherCostCenterName = input<string>();
  readonly langOpt = input({ CostCenter: '成本中心', Other: '其他' });
  /** All of it after every change. */
  readonly ionChange = output<CostCenterChange>();

  protected readonly state = linkedSignal<CostCenterChange>(() => ({
    costCenter: this.costCenter(),
    isOtherCostCenter: this.isOtherCostCenter(),
    otherCostCenterCode: this.otherCostCenterCode(),
    otherCostCenterName: this.otherCostCenterName(),
  }));

  async searchCostCenter(): Promise<void> {
    if (this.state().isOtherCostCenter) return;
    const costCenter = await this.pickers.costCenter();
    if (costCenter) this.change({ costCenter });
  }

  protected change(change: Partial<CostCenterChange>): void {
    this.state.update((state) => ({ ...state, ...change }));
    this.ionChange.emit(this.state());
  }
}
