import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { FieldGap } from '~/booking/company/order-gaps';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { BookTmcOutnumberComponent } from '~/booking/form/out-numbers/book-tmc-outnumber.component';
import { FlightOutnumberComponent } from '~/booking/form/out-numbers/flight-outnumber.component';
import { InterHotelOutnumberComponent } from '~/booking/form/out-numbers/inter-hotel-outnumber.component';
import { ApproverChainComponent } from './approver-chain.component';
import type { BookLook } from './book-look';
import { NamedApproverComponent } from './named-approver.component';

addIcons({ chevronForward });

/** Why and for what a traveller is on his way, and who approves it. */
@Component({
  selector: 'app-travel-details',
  imports: [
    ApproverChainComponent,
    BookTmcOutnumberComponent,
    FlightOutnumberComponent,
    FormsModule,
    InterHotelOutnumberComponent,
    Ionic,
    NamedApproverComponent,
  ],
  templateUrl: './travel-details.component.html',
})
export class TravelDetailsComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly look = input<BookLook>('default');
  /** The company's own approvers stand outside, where they stay when this is closed. */
  readonly isChainElsewhere = input(false, { transform: booleanAttribute });
  /** The field that kept the order from being sent. */
  readonly gap = input<FieldGap>();

  /** The company wants to know why its policy is broken. */
  protected readonly hasReasons = computed(() => this.form.isReasonDue(this.row()));
  /** A ticket is being changed: the company's numbers stay. */
  protected readonly isChange = computed(() => !!this.form.profile()?.ticketOf?.(this.row().modal));
  protected readonly isReasonMissing = computed(() => {
    const { marker } = this.gap() ?? {};
    return marker?.attribute === 'illegalReasonsid' && marker.id === this.row().id;
  });
}
