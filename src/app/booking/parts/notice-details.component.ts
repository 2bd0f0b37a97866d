import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { TmcService } from '~/core/company/tmc.service';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { CombindInfo } from '~/booking/form/combind-info';
import { notifyLanguages } from '~/booking/form/contacts';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { isApprovedRow } from '~/booking/form/rules/named-approvers';
import type { BookLook } from './book-look';

addIcons({ chevronForward });

/**
 * What all rows of an account have in common: notices, a skipped approval, the service fee. What it
 * holds stands after the notices.
 */
@Component({
  selector: 'app-notice-details',
  imports: [AmountPipe, FormsModule, Ionic],
  template: `
    @if (!isFeeOnly()) {
      @if (look() === 'en' || isNoticeShown() || isShowNotifyLanguage) {
        <ion-item class="ui-row" [attr.notifyLanguageid]="row().id">
          <span>通知语言</span>
          <ion-select
            aria-label="通知语言"
            okText="确定"
            [ngModel]="row().notifyLanguage"
            (ngModelChange)="form.update(row(), { notifyLanguage: $event })"
          >
            @for (language of notifyLanguages; track language.value) {
              <ion-select-option [value]="language.value">{{ language.label }}</ion-select-option>
            }
          </ion-select>
        </ion-item>
      }
      <ng-content />
      @if (canSkip()) {
        <ion-item class="ui-row">
          <ion-checkbox
            justify="space-between"
            [ngModel]="row().isSkipApprove"
            (ngModelChange)="form.update(row(), { isSkipApprove: $event })"
            >跳过审批</ion-checkbox
          >
        </ion-item>
      }
    }
    @if (hasFee()) {
      <ion-item class="ui-row" lines="none">
        <span>服务费</span>
        <div class="ui-num">{{ row().serviceFee | amount }}元</div>
      </ion-item>
    }
  `,
})
export class NoticeDetailsComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly look = input<BookLook>('default');
  /** The rest stands elsewhere, or stays as it is. */
  readonly isFeeOnly = input(false);
  /** The language of notices can be chosen, whatever the company says. */
  readonly isNoticeShown = input(false);
  /** The fee stands elsewhere. */
  readonly isFeeElsewhere = input(false, { transform: booleanAttribute });

  protected readonly notifyLanguages = notifyLanguages;
  protected readonly isShowNotifyLanguage = inject(TmcService).isShowNotifyLanguage;
  protected readonly canSkip = computed(() => {
    const isForAll = this.form.profile()?.shared.appovalStaff === 'booking';
    const rows = isForAll ? this.form.rows() : [this.row()];
    return !!this.form.reply()?.isSkipApprove && rows.some(isApprovedRow);
  });
  protected readonly hasFee = computed(
    () =>
      !this.isFeeElsewhere() &&
      this.row().serviceFee !== undefined &&
      !!this.form.reply()?.Tmc.IsShowServiceFee,
  );
}
