import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { BookCostcenterComponent } from '~/booking/form/book-costcenter-comp/book-costcenter.component';
import { BookExpenseTypesComponent } from '~/booking/form/book-expense-types-comp/book-expense-types.component';
import { BookIllegalReasonComponent } from '~/booking/form/book-illegal-reason-comp/book-illegal-reason.component';
import { BookOrganizationComponent } from '~/booking/form/book-organization-comp/book-organization.component';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { Ionic } from '~/core/ionic';
import { MarkerDirective } from '~/widgets/booking/marker.directive';
import { englishWords } from './plain-words';

/** Why a traveller is on his way, who is charged and how he is reached, one below the other. */
@Component({
  selector: 'app-journey-details',
  imports: [
    BookCostcenterComponent,
    BookExpenseTypesComponent,
    BookIllegalReasonComponent,
    BookOrganizationComponent,
    FormsModule,
    Ionic,
    MarkerDirective,
  ],
  templateUrl: './journey-details.component.html',
  styles: `
    h2 {
      padding: var(--app-space-12) var(--app-space-12) 0;
      font-size: var(--app-text-m);
    }
  `,
})
export class JourneyDetailsComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  /** A ticket is being changed. */
  readonly isExchangeBook = input(false);
  readonly texts = input(englishWords);

  protected readonly mobiles = computed(() => ({
    attribute: this.form.profile()?.markers?.mobiles ?? 'mobileid',
    id: this.row().id,
  }));
  protected readonly reason = computed(() => {
    const { illegalReason, isOtherIllegalReason, otherIllegalReason } = this.row();
    return { illegalReason, isOtherIllegalReason, otherIllegalReason };
  });
}
