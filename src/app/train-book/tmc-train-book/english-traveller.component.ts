import { Component, computed, inject, input, output } from '@angular/core';
import { BookCredentialComponent } from '~/booking/form/book-credential-comp/book-credential.component';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { BookTmcOutnumberComponent } from '~/booking/form/out-numbers/book-tmc-outnumber.component';
import { AccountNoticesComponent } from '~/booking/parts/plain/account-notices.component';
import { ApproverLevelsComponent } from '~/booking/parts/plain/approver-levels.component';
import { JourneyDetailsComponent } from '~/booking/parts/plain/journey-details.component';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { currentIdentity } from '~/core/identity/current-identity';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { ApprovalType, CredentialsType } from '~/core/records/enums';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { TrainListItemEnComponent } from '~/train/train-row/train-list-item-en.component';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';

type Row = CombindInfo<PassengerBookInfo>;

/** One traveller of a train booking in the English layout. */
@Component({
  selector: 'app-english-traveller',
  imports: [
    AccountNoticesComponent,
    ApproverLevelsComponent,
    BookCredentialComponent,
    BookTmcOutnumberComponent,
    HiddenNumberPipe,
    InsuranceListComponent,
    Ionic,
    JourneyDetailsComponent,
    TrainListItemEnComponent,
  ],
  templateUrl: './english-traveller.component.html',
  styles: `
    .who {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 var(--app-space-8);
      padding: var(--app-space-12) var(--app-space-12) 0;
    }
    .who b {
      font-size: var(--app-text-l);
    }
    h2 {
      padding: var(--app-space-12) var(--app-space-12) 0;
      font-size: var(--app-text-m);
    }
  `,
})
export class EnglishTravellerComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly identity = currentIdentity();
  protected readonly form = inject<CorporateBookingForm<PassengerBookInfo>>(CorporateBookingForm);

  readonly row = input.required<Row>();
  readonly isself = input(false);
  /** A ticket is being changed. */
  readonly isExchangeBook = input(false);
  /** A letter; empty when the wish is withdrawn. */
  readonly seatPicker = output<string>();
  /** The page behind an insurance is wanted. */
  readonly more = output<InsuranceProduct>();

  protected readonly train = computed(() => this.row().modal.bookInfo!.trainEntity);
  protected readonly departure = computed(() => {
    const { StartTime = '', StartShortTime } = this.train();
    return `${this.calendarService.generateDayModelByDate(StartTime).date}  ${StartShortTime}`;
  });
  /** The names on these documents are typed by hand. */
  protected readonly canEditNames = computed(() => {
    const { HvPass, Taiwan } = CredentialsType;
    return [HvPass, Taiwan].includes(Number(this.row().vmCredential?.Type));
  });
  /** Who books for others may skip their approval, but for agents. */
  protected readonly canSkip = computed(() => {
    const type = this.form.reply()?.Tmc.TrainApprovalType;
    const isAgent = !!this.identity()?.Numbers?.AgentId;
    return !!type && type !== ApprovalType.None && !this.isself() && !isAgent;
  });

  /** A change shows what is on offer, and orders none. */
  protected readonly insurances = computed(() =>
    this.row().insuranceProducts.map((one) => ({
      ...one,
      disabled: one.disabled || this.isExchangeBook(),
    })),
  );
}
