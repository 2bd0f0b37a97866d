import { computed, Directive, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type GuardResult, Router } from '@angular/router';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { givenPage, withTicket } from '~/core/api/system-hosts';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { orderUnderWay } from '~/core/orders/order-under-way';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { BookLook } from '~/booking/parts/book-look';
import { BookingScreen } from '~/booking/company/booking-screen';
import { brokenRulesOf, fareOf, isIssuedAtOnce, legsOf } from '~/flight-book/rules/chosen-flight';
import { noticeRules } from '~/flight-book/rules/notice-rules';
import { priceInfos } from '~/flight-book/rules/flight-price';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { PurchaseNotesComponent } from '~/widgets/booking/purchase-notes.component';

addIcons({ airplaneOutline });

/** The last screen before an order of company users: the form for their chosen flights. */
@Directive()
export abstract class TmcFlightBookBase
  extends BookingScreen<PassengerBookInfo>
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
    entered(() => void this.checkPrices());
    this.flightService
      .getPricesOver()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.checkPrices());
  }

  /** Old prices lead back to the list. */
  canDeactivate(): GuardResult {
    if (!this.isPageTimeout()) return true;
    this.isPageTimeout.set(false);
    return this.router.createUrlTree([CoreHelper.getRoutePath('tmc-flight-list')], {
      queryParams: { isClearBookInfos: true },
    });
  }

  protected override async mayStart(): Promise<boolean> {
    return (await this.checkPrices()) && this.notes().areAccepted();
  }

  protected override async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (await this.checkPrices()) await super.refresh(refresher);
  }

  /** Old prices cannot be ordered: false once the user knows, and has the new list. */
  private async checkPrices(): Promise<boolean> {
    if (orderUnderWay() || !this.flightService.checkIfTimeout()) return true;
    this.isPageTimeout.set(true);
    const isTold = await this.flightService.showTimeoutPop(false, this.pageUrl);
    if (isTold && this.isPageTimeout()) {
      this.isPageTimeout.set(false);
      await this.flightService.dismissAllTopOverlays();
      await CoreHelper.open('tmc-flight-list', { isClearBookInfos: true });
    }
    return false;
  }

  /** Shows the price by traveller in a popover. */
  async onShowPriceDetail(): Promise<void> {
    const { PriceDetailComponent } =
      await import('~/flight-book/price-detail/price-detail.component');
    await this.overlays.popover(
      PriceDetailComponent,
      { priceInfos: priceInfos(this.booking.vmCombindInfos()) },
      { cssClass: 'ticket-changing' },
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
    await CoreHelper.openUrlPage(withTicket(givenPage(src)), { title: this.Titel }).catch(
      CoreHelper.alert,
    );
  }

  protected async onShowProductDetail({ DetailUrl, Name }: InsuranceProduct): Promise<void> {
    await CoreHelper.openUrlPage(givenPage(DetailUrl), { title: Name }).catch(CoreHelper.alert);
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
    const isExplained = fare.Explain || fare.FlightFareRules?.length;
    const Explain = isExplained
      ? fare.Explain
      : await this.flightService.getTravelNDCFlightCabinRuleResult(fare).catch(() => '');
    await this.overlays.modal(
      TicketchangingComponent,
      { flightFare: { ...fare, Explain } },
      { cssClass: ['ticket-changing', 'ui-sheet'] },
    );
  }
}
