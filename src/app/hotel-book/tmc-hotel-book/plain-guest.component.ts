import { Component, computed, inject, input, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle, bedOutline } from 'ionicons/icons';
import { BookCredentialComponent } from '~/booking/form/book-credential-comp/book-credential.component';
import { BookCredentialEnComponent } from '~/booking/form/book-credential-comp/book-credential-en.component';
import type { CombindInfo } from '~/booking/form/combind-info';
import { BookAddcontactsComponent } from '~/booking/form/contacts-widget/book-addcontacts.component';
import { BookAddcontactsEnComponent } from '~/booking/form/contacts-widget/book-addcontacts-en.component';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { BookTmcOutnumberComponent } from '~/booking/form/out-numbers/book-tmc-outnumber.component';
import { AccountNoticesComponent } from '~/booking/parts/plain/account-notices.component';
import { ApproverLevelsComponent } from '~/booking/parts/plain/approver-levels.component';
import { JourneyDetailsComponent } from '~/booking/parts/plain/journey-details.component';
import { TmcService } from '~/core/company/tmc.service';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { CardGuaranteeComponent } from '../guarantee/card-guarantee.component';
import { CheckInGuestsComponent, type GuestTexts } from '../guests/check-in-guests.component';
import { RoomShowItemComponent } from '../room-card/room-show-item.component';
import { guaranteeOf } from '../rules/hotel-requests';
import { isPaidThere } from '../rules/room-price';
import { englishGuest } from './guest-words';

addIcons({ alertCircle, bedOutline });

/** One guest of a hotel booking with his room and all that is asked of him, nothing of it folded. */
@Component({
  selector: 'app-plain-guest',
  imports: [
    AccountNoticesComponent,
    ApproverLevelsComponent,
    BookAddcontactsComponent,
    BookAddcontactsEnComponent,
    BookCredentialComponent,
    BookCredentialEnComponent,
    BookTmcOutnumberComponent,
    CardGuaranteeComponent,
    CheckInGuestsComponent,
    FoldComponent,
    HiddenNumberPipe,
    Ionic,
    JourneyDetailsComponent,
    RoomShowItemComponent,
  ],
  templateUrl: './plain-guest.component.html',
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
export class PlainGuestComponent {
  protected readonly form = inject<CorporateBookingForm<HotelEntry>>(CorporateBookingForm);

  readonly row = input.required<CombindInfo<HotelEntry>>();
  readonly isself = input(false);
  readonly hasFee = input(false);
  /** He leaves the card that the hotel wants for a late arrival. */
  readonly isCardDue = input(false);
  /** What is told of the room's rate. */
  readonly rules = input('');
  /** Abroad: its guests by name. */
  readonly guestTexts = input<GuestTexts>();
  readonly texts = input(englishGuest);
  readonly bedChange = output<string>();
  /** The price night by night is wanted. */
  readonly prices = output();

  private readonly isShowNotifyLanguage = inject(TmcService).isShowNotifyLanguage;
  /** English users choose their notices whatever the company says. */
  protected readonly hasLanguage = computed(
    () => this.texts().isEnglish || this.isShowNotifyLanguage,
  );
  protected readonly guaranteeOf = guaranteeOf;
  protected readonly isPaidThere = isPaidThere;
  /** All guests arrive together: each room shows and changes the one time. */
  protected readonly first = computed(() => this.form.rows()[0]!);
  protected readonly plan = computed(() => this.row().modal.bookInfo?.roomPlan);
  /** Abroad only the form that hotels lead to asks for them: what was told there is shown here, too. */
  protected readonly hasWishes = computed(
    () => !this.guestTexts() || !!this.first().arrivalHotelTime || !!this.plan()?.Remark,
  );
  protected readonly broken = computed(() => this.form.rulesOf(this.row()).join('、'));
  protected readonly isShowRoomPlanRulesDesc = signal(true);
}
