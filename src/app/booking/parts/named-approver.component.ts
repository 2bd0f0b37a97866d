import { Component, computed, inject, input } from '@angular/core';
import type { FieldGap } from '~/booking/company/order-gaps';
import { approverMarker } from '~/booking/company/order-gaps';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { Ionic } from '~/core/ionic';
import { MarkerDirective } from '~/widgets/booking/marker.directive';

/** The approver whom the booker names, for a traveller's account or for the whole booking. */
@Component({
  selector: 'app-named-approver',
  imports: [Ionic, MarkerDirective],
  template: `
    @if (row().isAllowSelectApprove) {
      <ion-item
        class="ui-row"
        button
        detail
        [appMarker]="marker()"
        [class.is-wrong]="isMissing()"
        (click)="form.openApproverModal(row())"
      >
        <span>审批人</span>
        <div>
          @if (approver()?.Name; as name) {
            <span class="notranslate">{{ name }}</span>
          } @else {
            <em>请选择</em>
          }
          @if (isMissing()) {
            <small>信息不能为空</small>
          }
        </div>
      </ion-item>
    }
  `,
})
export class NamedApproverComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  /** The field that kept the order from being sent. */
  readonly gap = input<FieldGap>();

  protected readonly approver = computed(() => this.form.approvedAt(this.row()).appovalStaff);
  protected readonly marker = computed(() =>
    this.form.profile()?.shared.appovalStaff === 'booking'
      ? approverMarker
      : { ...approverMarker, id: this.row().id },
  );
  protected readonly isMissing = computed(() => {
    const missing = this.gap()?.marker;
    const { attribute, id } = this.marker();
    return missing?.attribute === attribute && missing.id === id && !this.approver();
  });
}
