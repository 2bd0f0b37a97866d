import {
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  Injector,
  Provider,
  signal,
  viewChild,
} from '@angular/core';
import { GuardResult, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import type { BookLook } from '~/flight-book/form-parts/book-look';
import { FlightOrders } from '~/flight-book/order/flight-orders';
import { MadeOrder, OrderEnding } from '~/flight-book/order/order-ending';
import { contactGap, FieldGap, firstGap, Gap, gapText } from '~/flight-book/order/order-gaps';
import { orderRequest } from '~/flight-book/order/order-request';
import { brokenRulesOf, fareOf, isIssuedAtOnce, legsOf } from '~/flight-book/rules/chosen-flight';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import type { BookingProfile } from '~/travellers/booking-form/booking-profile';
import type { CombindInfo } from '~/travellers/booking-form/combind-info';
import type { AddContactEntity } from '~/travellers/booking-form/contacts';
import { CorporateBookingForm } from '~/travellers/booking-form/corporate-booking-form';
import { pointToField } from '~/widgets/booking/point-to-field';
import type { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { FLIGHT_PROFILE, FlightBooking } from './flight-booking';

/** What a look of the screen provides for its base. */
export const bookingProviders = (profile: BookingProfile): Provider[] => [
  { provide: FLIGHT_PROFILE, useValue: profile },
  CorporateBookingForm,
  FlightBooking,
  OrderEnding,
];

/** The last screen before an order of company users: the form for their chosen flights. */
@Directive()
export abstract class TmcFlightBookBase implements CanComponentDeactivate {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly screen = inject(DestroyRef);
  private readonly overlays = inject(Overlays);
  private readonly langService = inject(LangService);
  private readonly hrService = inject(HrService);
  private readonly tmcService = inject(TmcService);
  private readonly flightService = inject(TmcFlightService);
  private readonly orders = inject(FlightOrders);
  private readonly ending = inject(OrderEnding);
  private readonly identity = currentIdentity();
  private readonly content = viewChild.required<unknown, ElementRef<HTMLIonContentElement>>(
    IonContent,
    { read: ElementRef },
  );
  /** From the first tap until the order is refused, stopped or made. */
  private readonly submission = new SingleRun();
  /** An order is on its way: whoever left now could make a second one. */
  private readonly isOrdering = signal(false);
  /** An order has been made: this form makes no other. */
  private readonly isPlaceOrderOk = signal(false);
  private readonly isPageTimeout = signal(false);
  private readonly pageUrl = this.router.url;

  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);
  protected readonly booking = inject(FlightBooking);
  protected readonly Titel = '购票须知';
  protected readonly isself = signal(false);
  protected readonly addContacts = signal<readonly AddContactEntity[]>([]);
  protected readonly isCheckingPay = this.ending.isCheckingPay;
  /** An agent may save the order and have it issued later, unless the airline wants it issued now. */
  protected readonly isCanSave = computed(
    () =>
      !!this.identity()?.Numbers?.AgentId &&
      !this.booking.vmCombindInfos().some(({ modal }) => isIssuedAtOnce(modal)),
  );
  protected readonly isSubmitDisabled = computed(
    () =>
      this.submission.running() ||
      this.isPlaceOrderOk() ||
      this.booking.isBuilding() ||
      !!this.booking.errors(),
  );
  /** The field that kept the order from being sent. */
  protected readonly gap = signal<FieldGap | undefined>(undefined);

  protected readonly isAgreed = signal(false);
  protected readonly isPayOpen = signal(true);
  protected readonly isShowFee = signal(false);
  protected readonly isTicketShow = signal(false);
  protected readonly isShowAgreementAlert = signal(false);
  protected readonly showTransferSegments = signal<FlightSegment[]>([]);

  /** Between which cities the first traveller flies. */
  protected readonly route = computed(() => {
    const traveller = this.booking.vmCombindInfos()[0]?.modal;
    const legs = traveller ? legsOf(traveller) : [];
    return legs.length && { from: legs[0]!.FromCityName, to: legs.at(-1)!.ToCityName };
  });
  protected readonly waitingText = this.langService.isEn
    ? 'Booking in progress, please wait...'
    : '正在预订中，请稍候...';
  protected abstract readonly look: BookLook;

  constructor() {
    const { flightService } = this;
    flightService.setBookInfosSource(flightService.getBookInfos().filter((one) => one.bookInfo));
    entered((_, why) => {
      this.isPageTimeout.set(flightService.checkIfTimeout());
      void this.hrService.isSelfBookType().then(this.isself.set);
      const isFromDocuments = this.form.isManagentCredentails();
      this.form.isManagentCredentails.set(false);
      if (why !== 'returned' || isFromDocuments) void this.booking.refresh();
    });
  }

  /** Old prices lead back to the list. */
  canDeactivate({ nextState }: Leaving): GuardResult {
    if (this.isOrdering() && !nextState.url.startsWith('/login')) return false;
    if (!this.isPageTimeout()) return true;
    this.isPageTimeout.set(false);
    return this.router.createUrlTree([CoreHelper.getRoutePath('tmc-flight-list')], {
      queryParams: { isClearBookInfos: true },
    });
  }

  /** The user pulled the form down: everything typed would be lost. */
  protected async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (this.flightService.checkIfTimeout()) {
      await this.flightService.showTimeoutPop(false, this.pageUrl);
      await CoreHelper.go(CoreHelper.getRoutePath('tmc-flight-list'));
    } else if (await CoreHelper.ask('刷新将重新初始化页面，是否刷新？')) {
      await this.booking.refresh();
    }
  }

  /** Sends the order, once; `isSaved`: for an agent who has it issued later. */
  protected async bookFlight(isSaved: boolean, event?: Event): Promise<void> {
    event?.stopPropagation();
    if (this.isSubmitDisabled()) return;
    await this.submission.run(() => this.submit(isSaved).catch(CoreHelper.alert));
  }

  protected onToggleIsShowFee(): void {
    this.showTransferSegments.set([]);
    this.isShowFee.update((isShown) => !isShown);
  }

  protected onTicketStatus(): void {
    this.isTicketShow.update((isShown) => !isShown);
  }

  protected onReadAgreement(isAgreed = false): void {
    this.isShowAgreementAlert.set(false);
    if (isAgreed) this.isAgreed.set(true);
  }

  /** Shows a page of the booking notice. */
  protected async onJumpPage(src: string): Promise<void> {
    await CoreHelper.openUrlPage(src, { title: this.Titel, hideBack: true }).catch(
      CoreHelper.alert,
    );
  }

  protected async onShowProductDetail({ DetailUrl, Name }: InsuranceProduct): Promise<void> {
    await CoreHelper.openUrlPage(DetailUrl!, { title: Name }).catch(CoreHelper.alert);
  }

  /** Shows the legs of a connecting flight. */
  protected onShowTransfer(traveller: PassengerBookInfo): void {
    this.showTransferSegments.set(legsOf(traveller));
  }

  /** Whether the part about the journey has a title, which also folds it. */
  protected isTravelTitled(row: CombindInfo): boolean {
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

  private async submit(isSaved: boolean): Promise<void> {
    if (this.flightService.checkIfTimeout()) {
      this.isPageTimeout.set(true);
      await this.flightService.showTimeoutPop(false, this.pageUrl);
      return;
    }
    if (this.booking.rules().length && !this.isAgreed()) {
      this.isShowAgreementAlert.set(true);
      return;
    }
    this.isShowFee.set(false);
    this.gap.set(undefined);

    const contacts = this.addContacts();
    const rows = this.form.passengers();
    const payType = this.form.orderTravelPayType();
    const contactTip = contactGap(contacts);
    if (contactTip) {
      await CoreHelper.alert(contactTip);
      return;
    }
    const gap = firstGap(rows, {
      tmc: this.form.reply()?.Tmc ?? {},
      payType,
      hasPayTypes: this.form.orderTravelPayTypes().length > 0,
      requiredTip: this.langService.isCn ? '必填' : ' Required ',
    });
    if (gap) return this.tell(gap);

    const isSelf = await this.hrService.isSelfBookType();
    const request = orderRequest({
      rows,
      contacts,
      payType,
      isSaved,
      AgentId: this.booking.selectedTmcAgent()?.Id,
      isOwnRoundTrip: isSelf && !!this.flightService.getSearchFlightModel().isRoundTrip,
    });
    this.isOrdering.set(true);
    try {
      const reply = await this.orders.place(request);
      if (reply) await this.finish({ reply, isSaved, payType, isSelf });
    } finally {
      this.isOrdering.set(false);
    }
  }

  private async finish(order: MadeOrder): Promise<void> {
    this.isPlaceOrderOk.set(true);
    const queryParams = await this.ending.settle(order);
    if (this.screen.destroyed) return; // he had to log in anew
    this.isOrdering.set(false);
    await CoreHelper.goRoot('tmc-checkout-success', { queryParams });
  }

  /** Says what is missing and leads to it. */
  private async tell(gap: Gap): Promise<void> {
    if (gap.kind !== 'field') {
      await CoreHelper.alert(gapText(gap, this.langService.isEn));
      return;
    }
    const { row, fold, marker } = gap;
    if (fold) this.form.update(row, { [fold]: true });
    this.gap.set(gap);
    await CoreHelper.alert(gapText(gap));
    if (!row.vmCredential?.Number) await this.form.onManagementCredentials(row);
    else if (marker) await pointToField(marker, this.content().nativeElement, this.injector);
  }
}
