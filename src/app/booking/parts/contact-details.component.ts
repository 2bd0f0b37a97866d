import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { MarkerDirective } from '~/widgets/booking/marker.directive';
import type { BookLook } from './book-look';

/** How a traveller is reached, and where in his company his journey belongs. */
@Component({
  selector: 'app-contact-details',
  imports: [FormsModule, Ionic, MarkerDirective, NgTemplateOutlet],
  templateUrl: './contact-details.component.html',
  styles: `
    .ticks {
      display: grid;
      padding-block: 0;
    }
    span + ion-input + ion-input,
    span + ion-input:has(+ ion-input) {
      margin-inline-start: var(--app-space-8);
    }
  `,
})
export class ContactDetailsComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly look = input<BookLook>('default');
  readonly isShowOrganizations = input(true);
  readonly isShowCostCenter = input(true);

  protected readonly mobiles = computed(() => ({
    attribute: this.form.profile()?.markers?.mobiles ?? 'mobileid',
    id: this.row().id,
  }));
}
