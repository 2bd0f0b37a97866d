import { computed, Directive, inject, Provider, signal, Type, viewChild } from '@angular/core';
import { GuardResult, Router } from '@angular/router';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { withTicket } from '~/core/api/system-hosts';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { BookLook } from '~/booking/parts/book-look';
import { OrderEnding } from '~/booking/company/order-ending';
import { brokenRulesOf, fareOf, isIssuedAtOnce, legsOf } from '~/flight-book/rules/chosen-flight';
import { noticeRules } from '~/flight-book/rules/notice-rules';
import { priceInfos } from '~/flight-book/rules/flight-price';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { FlightProduct } from '~/flight-book/flight-product';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BookedProduct } from '~/booking/company/booked-product';
import { CompanyBooking } from '~/booking/company/company-booking';
import { BookingSubmission } from '~/booking/company/booking-submission';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { PurchaseNotesComponent } from '~/widgets/booking/purchase-notes.component';

addIcons({ airplaneOutline });

/** What a look of the screen provides for its base. */
export const bookingProviders = (product: Type<FlightProduct>): Provider[] => [
  { provide: BookedProduct, useClass: product },
  CorporateBookingForm,
  CompanyBooking,
  OrderEnding,
];

/** The last screen before an order of company users: the form for their chosen flights. */
@Directive()
export abstract class TmcFlightBookBase
  extends BookingSubmission<PassengerBookInfo>
  implements CanComponentDeactivate
{
  private readonly router = inject(Router);
  private readonly overlays = inject(Overlays);
  private readonly calendarService = inject(CalendarService);
  private readonly identity = currentIdentity();

  protected readonly flightService = inject(TmcFlightService);
  private readonly notes = viewChild.required(PurchaseNotesComponent);
  /** The prices shown are old. */
  private readonly isPageTimeout = signal(false);
  /** The pages of the booking notice; where there are any, the user has to agree to them. */
  protected readonly rules = computed<NoticeRule[]>(() => {
    const first = this.booking.vmCombindInfos()[0]?.modal.bookInfo?.flightSegments[0];
    return noticeRules([first?.FlightRule]);
  });
  protected readonly Titel = '购票须知';
  protected readonly isself = signal(false);
  /** An agent may save the order and have it issued later, unless the airline wants it issued now. */
  protected readonly isCanSave = computed(
    () =>
      !!this.identity()?.Numbers?.AgentId &&
      !this.booking.vmCombindInfos().some(({ modal }) => isIssuedAtOnce(modal)),
  );
  protected readonly showTransferSegments = signal<FlightSegment[]>([]);

  /** Between which cities the first traveller flies. */
  protected readonly route = computed(() => {
    const traveller = this.booking.vmCombindInfos()[0]?.modal;
    const legs = traveller ? legsOf(traveller) : [];
    return legs.length && { from: legs[0]!.FromCityName, to: legs.at(-1)!.ToCityName };
  });
  protected readonly legsOf = legsOf;
  protected readonly waitingText = this.langService.isEn
    ? 'Booking in progress, please wait...'
    : '正在预订中，请稍候...';
  protected abstract readonly look: BookLook;

  constructor() {
    super();
    const { flightService } = this;
    flightService.setBookInfosSource(flightService.getBookInfos().filter((one) => one.bookInfo));
    entered((_, why) => {
      this.isPageTimeout.set(flightService.checkIfTimeout());
      void this.hrService.isSelfBookType().then(this.isself.set);
      if (why !== 'returned' || this.form.isManagentCredentails()) void this.booking.refresh();
    });
  }

  /** Old prices lead back to the list. */
  canDeactivate(): GuardResult {
    if (this.isOrdering()) return false;
    if (!this.isPageTimeout()) return true;
    this.isPageTimeout.set(false);
    return this.router.createUrlTree([CoreHelper.getRoutePath('tmc-flight-list')], {
      queryParams: { isClearBookInfos: true },
    });
  }

  protected override async mayStart(): Promise<boolean> {
    if (this.flightService.checkIfTimeout()) {
      this.isPageTimeout.set(true);
      await this.flightService.showTimeoutPop(false, this.pageUrl);
      return false;
    }
    return this.notes().areAccepted();
  }

  /** The user pulled the form down: everything typed would be lost. */
  protected async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (this.flightService.checkIfTimeout()) {
      await this.flightService.showTimeoutPop(false, this.pageUrl);
      await CoreHelper.open('tmc-flight-list');
    } else if (await CoreHelper.ask('刷新将重新初始化页面，是否刷新？')) {
      await this.booking.refresh();
    }
  }

  /** Shows the price by traveller in a popover. */
  async onShowPriceDetail(): Promise<void> {
    const { PriceDetailComponent } =
      await import('~/flight-book/price-detail/price-detail.component');
    await this.overlays.popover(
      PriceDetailComponent,
      { priceInfos: priceInfos(this.booking.vmCombindInfos()) },
      { cssClass: ['ticket-changing', 'ui-dialog'] },
    );
  }

  /** The day of a departure: "2030-03-25 周一". */
  getDate({ TakeoffTime }: FlightSegment): string {
    const { date, dayOfWeekName } = this.calendarService.generateDayModelByDate(TakeoffTime);
    return `${date} ${dayOfWeekName}`;
  }

  protected onToggleIsShowFee(): void {
    this.showTransferSegments.set([]);
    this.isShowFee.update((isShown) => !isShown);
  }

  /** Shows a page of the booking notice. */
  protected async onJumpPage(src: string): Promise<void> {
    await CoreHelper.openUrlPage(withTicket(src), { title: this.Titel }).catch(CoreHelper.alert);
  }

  protected async onShowProductDetail({ DetailUrl, Name }: InsuranceProduct): Promise<void> {
    await CoreHelper.openUrlPage(DetailUrl!, { title: Name }).catch(CoreHelper.alert);
  }

  /** Shows the legs of a connecting flight. */
  protected onShowTransfer(traveller: PassengerBookInfo): void {
    this.showTransferSegments.set(legsOf(traveller));
  }

  /** Whether the part about the journey has a title, which also folds it. */
  protected isTravelTitled(row: CombindInfo<PassengerBookInfo>): boolean {
    if (this.look !== 'qlv') return row.isShowGroupedInfo;
    const hasReason = brokenRulesOf(row.modal).length > 0 && !row.modal.isNotWhitelist;
    const hasApprovers = row.isShowApproveNode && row.credentialStaffApprovers.length > 0;
    const hasTypes = this.form.expenseTypes().length > 0;
    return (
      row.isShowGroupedInfo && (hasReason || hasTypes || hasApprovers || !!row.isAllowSelectApprove)
    );
  }

  /** The rules for refunds and changes of the traveller's fare. */
  protected async onOpenrules(traveller: PassengerBookInfo): Promise<void> {
    const fare = fareOf(traveller);
    if (!fare) return;
    const asked = fare.Explain || this.flightService.getTravelNDCFlightCabinRuleResult(fare);
    const Explain = await Promise.resolve(asked).catch(() => '');
    await this.overlays.modal(
      TicketchangingComponent,
      { flightFare: { ...fare, Explain } },
      { cssClass: ['ticket-changing', 'ui-sheet'] },
    );
  }
}
