import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { CombindInfo } from '~/booking/form/combind-info';
import { englishNotifyLanguages } from '~/booking/form/contacts';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { Ionic } from '~/core/ionic';

/** What all rows of an account have in common, in the English layout. */
@Component({
  selector: 'app-english-notices',
  imports: [FormsModule, Ionic],
  template: `
    <ion-item class="ui-row" [attr.notifyLanguageid]="row().id">
      <span>Notification language:</span>
      <ion-select
        aria-label="Notification language"
        okText="确定"
        [ngModel]="row().notifyLanguage"
        (ngModelChange)="form.update(row(), { notifyLanguage: $event })"
      >
        @for (language of languages; track language.value) {
          <ion-select-option [value]="language.value">{{ language.label }}</ion-select-option>
        }
      </ion-select>
    </ion-item>
    @if (canSkip()) {
      <ion-item class="ui-row">
        <ion-checkbox
          justify="space-between"
          [ngModel]="row().isSkipApprove"
          (ngModelChange)="form.update(row(), { isSkipApprove: $event })"
          >Skip approval:</ion-checkbox
        >
      </ion-item>
    }
    @if (hasFee()) {
      <ion-item class="ui-row">
        <span>Service fee:</span>
        <div class="ui-num">{{ row().serviceFee }}RMB</div>
      </ion-item>
    }
    @if (row().isAllowSelectApprove) {
      <ion-item
        class="ui-row"
        button
        detail
        [attr.approverid]="row().id"
        (click)="form.openApproverModal(row())"
      >
        <span>Approved by:</span>
        <div>{{ approver() }}</div>
      </ion-item>
    }
  `,
})
export class EnglishNoticesComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly canSkip = input(false);
  readonly hasFee = input(false);

  protected readonly languages = englishNotifyLanguages;
  protected readonly approver = computed(() => {
    const { Name, Email, Account, Number } = this.row().appovalStaff ?? {};
    return [Name, Email || Account?.Email, Number || Account?.Mobile].filter(Boolean).join('|');
  });
}
