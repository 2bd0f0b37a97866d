import { Component, computed, inject, input, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle, bedOutline } from 'ionicons/icons';
import { BookCredentialEnComponent } from '~/booking/form/book-credential-comp/book-credential-en.component';
import type { CombindInfo } from '~/booking/form/combind-info';
import { BookAddcontactsEnComponent } from '~/booking/form/contacts-widget/book-addcontacts-en.component';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { BookTmcOutnumberComponent } from '~/booking/form/out-numbers/book-tmc-outnumber.component';
import { EnglishApproversComponent } from '~/booking/parts/english/english-approvers.component';
import {
  EnglishDetailsComponent,
  type EnglishLabels,
} from '~/booking/parts/english/english-details.component';
import { EnglishNoticesComponent } from '~/booking/parts/english/english-notices.component';
import { Ionic } from '~/core/ionic';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { CardGuaranteeComponent } from '../guarantee/card-guarantee.component';
import { CheckInGuestsComponent, type GuestTexts } from '../guests/check-in-guests.component';
import { RoomShowItemEnComponent } from '../room-card/room-show-item-en.component';
import { guaranteeOf } from '../rules/hotel-requests';
import { isPaidThere } from '../rules/room-price';

addIcons({ alertCircle, bedOutline });

const labels: EnglishLabels = {
  costCenter: 'CostCenter',
  contacts: 'Contact number',
  mobile: 'Contact number:',
  emails: 'Contact email',
  email: 'Contact mailbox',
};

/** One guest of a hotel booking in the English layout, with his room. */
@Component({
  selector: 'app-english-guest',
  imports: [
    BookAddcontactsEnComponent,
    BookCredentialEnComponent,
    BookTmcOutnumberComponent,
    CardGuaranteeComponent,
    CheckInGuestsComponent,
    EnglishApproversComponent,
    EnglishDetailsComponent,
    EnglishNoticesComponent,
    FoldComponent,
    Ionic,
    RoomShowItemEnComponent,
  ],
  templateUrl: './english-guest.component.html',
  styles: `
    .who {
      padding: var(--app-space-12) var(--app-space-12) 0;
    }
    .who p {
      margin: 0 0 var(--app-space-4);
    }
    .who b {
      font-size: var(--app-text-l);
    }
    h2 {
      padding: var(--app-space-12) var(--app-space-12) 0;
      font-size: var(--app-text-m);
    }
    .ui-note {
      margin-top: var(--app-space-8);
    }
    .rules {
      margin: 0;
      padding: 0 var(--app-space-12) var(--app-space-12);
    }
  `,
})
export class EnglishGuestComponent {
  protected readonly form = inject<CorporateBookingForm<HotelEntry>>(CorporateBookingForm);

  readonly row = input.required<CombindInfo<HotelEntry>>();
  readonly isFirst = input(false);
  readonly isself = input(false);
  readonly hasFee = input(false);
  /** He leaves the card that the hotel wants for a late arrival. */
  readonly isCardDue = input(false);
  /** What is told of the room's rate. */
  readonly rules = input('');
  /** Abroad: its guests by name, and no wishes. */
  readonly guestTexts = input<GuestTexts>();
  readonly bedChange = output<string>();
  /** The price night by night is wanted. */
  readonly prices = output();

  protected readonly labels = labels;
  protected readonly guaranteeOf = guaranteeOf;
  protected readonly isPaidThere = isPaidThere;
  /** All guests arrive together: each room shows and changes the one time. */
  protected readonly first = computed(() => this.form.rows()[0]!);
  protected readonly plan = computed(() => this.row().modal.bookInfo?.roomPlan);
  protected readonly broken = computed(() => this.form.rulesOf(this.row()).join('、'));
  protected readonly isShowRoomPlanRulesDesc = signal(true);
}
