import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { IllegalReasonEntity } from '~/core/records/booking';
import { BookingPickers } from '~/booking/form/booking-pickers';
import type { IllegalReasonChange } from '~/booking/form/combind-info';
import { PickOrTypeField } from '~/booking/form/pick-or-type-field/pick-or-type-field.component';

/** Why a traveller books out of policy: a reason of the company's list, or one in his own words. */
@Component({
  selector: 'app-book-illegal-reason-comp',
  imports: [Ionic, PickOrTypeField],
  template: `
    @if (illegalReasons()?.length) {
      <app-pick-or-type-field
        [label]="langOpt().Excess"
        [otherLabel]="langOpt().Other"
        [value]="state().illegalReason"
        [canType]="isAllowCustomReason()"
        [texts]="[{ placeholder: '请输入其他原因', value: state().otherIllegalReason }]"
        [isOther]="state().isOtherIllegalReason"
        (isOtherChange)="change({ isOtherIllegalReason: $event })"
        (typed)="change({ otherIllegalReason: $event.text })"
        (pick)="select()"
      />
    } @else {
      <ion-item class="ui-row">
        <span>{{ langOpt().Excess }}</span>
        <ion-input
          [attr.aria-label]="langOpt().Excess"
          placeholder="请输入超标原因"
          [value]="state().illegalReason"
          (ionInput)="change({ illegalReason: $event.detail.value ?? '' })"
        />
      </ion-item>
    }
  `,
})
export class BookIllegalReasonComponent {
  private readonly pickers = inject(BookingPickers);

  readonly illegalReasons = input<readonly IllegalReasonEntity[]>();
  /** A reason may be typed although there is a list. */
  readonly isAllowCustomReason = input(false);
  /** What the form holds already. */
  readonly reason = input<IllegalReasonChange>({ isOtherIllegalReason: false });
  readonly langOpt = input({ Excess: '超标原因', Other: '其他原因' });
  /** All of it after every change. */
  readonly ionchange = output<IllegalReasonChange>();

  protected readonly state = linkedSignal<IllegalReasonChange>(() => {
    const { illegalReason, isOtherIllegalReason, otherIllegalReason } = this.reason();
    return { illegalReason, isOtherIllegalReason, otherIllegalReason };
  });

  protected async select(): Promise<void> {
    if (this.state().isOtherIllegalReason) return;
    const illegalReason = await this.pickers.illegalReason(this.illegalReasons() ?? []);
    if (illegalReason) this.change({ illegalReason });
  }

  protected change(change: Partial<IllegalReasonChange>): void {
    this.state.update((state) => ({ ...state, ...change }));
    this.ionchange.emit(this.state());
  }
}
