import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { englishWords } from './plain-words';

/** What all rows of an account have in common, one below the other. */
@Component({
  selector: 'app-account-notices',
  imports: [AmountPipe, FormsModule, Ionic],
  template: `
    @if (hasLanguage()) {
      <ion-item class="ui-row" [attr.notifyLanguageid]="row().id">
        <span>{{ texts().language }}</span>
        <ion-select
          okText="确定"
          [attr.aria-label]="texts().language"
          [ngModel]="row().notifyLanguage"
          (ngModelChange)="form.update(row(), { notifyLanguage: $event })"
        >
          @for (language of texts().languages; track language.value) {
            <ion-select-option [value]="language.value">{{ language.label }}</ion-select-option>
          }
        </ion-select>
      </ion-item>
    }
    @if (canSkip()) {
      <ion-item class="ui-row">
        <ion-checkbox
          justify="space-between"
          [ngModel]="row().isSkipApprove"
          (ngModelChange)="form.update(row(), { isSkipApprove: $event })"
          >{{ texts().skip }}</ion-checkbox
        >
      </ion-item>
    }
    @if (hasFee()) {
      <ion-item class="ui-row">
        <span>{{ texts().fee }}</span>
        <div class="ui-num">{{ row().serviceFee | amount }}{{ texts().currency }}</div>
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
        <span>{{ texts().approver }}</span>
        <div class="notranslate">{{ approver() }}</div>
      </ion-item>
    }
  `,
})
export class AccountNoticesComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly hasLanguage = input(true);
  readonly canSkip = input(false);
  readonly hasFee = input(false);
  readonly texts = input(englishWords);

  protected readonly approver = computed(() => {
    const { Name, Email, Account, Number } = this.row().appovalStaff ?? {};
    return [Name, Email || Account?.Email, Number || Account?.Mobile].filter(Boolean).join('|');
  });
}
