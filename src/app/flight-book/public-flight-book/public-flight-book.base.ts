import { computed, Directive, inject, signal, viewChild } from '@angular/core';
import { BookedTravellersComponent } from '~/booking/individual/booked-travellers.component';
import { IndividualBooking } from '~/booking/individual/individual-booking';
import { OrderContactComponent } from '~/booking/individual/order-contact.component';
import { OrderInsuranceComponent } from '~/booking/individual/order-insurance.component';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { Overlays } from '~/core/overlays';
import { TicketchangingCompComponent } from '~/flight-cabins/fare-rules/ticketchanging-comp.component';
import { PublicFlightTransferComponent } from '~/flight-cabins/public-flight-transfer/public-flight-transfer.component';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { IndividualFlightOffers } from '~/flight/model/individual-booking';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { AgreementComponent } from '~/widgets/booking/agreement.component';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { PurchaseNotesComponent } from '~/widgets/booking/purchase-notes.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { fareOf, legsOf } from '../rules/chosen-flight';
import { noticeRules } from '../rules/notice-rules';
import { BookedLegComponent } from './booked-leg.component';

export const publicFlightBookParts = [
  AgreementComponent,
  AmountPipe,
  BackButtonComponent,
  BookedLegComponent,
  BookedTravellersComponent,
  BookingSheetComponent,
  Ionic,
  OrderContactComponent,
  OrderInsuranceComponent,
  PriceBarComponent,
  PriceSheetComponent,
  PublicFlightTransferComponent,
  PurchaseNotesComponent,
  RefresherComponent,
  SelectProviderComponent,
  WaitingCheckPayComponent,
];

/** The last screen before an individual user's order: his flights, who travels, and what it costs. */
@Directive()
export abstract class PublicFlightBookBase {
  private readonly overlays = inject(Overlays);

  protected readonly booking =
    inject<IndividualBooking<PassengerBookInfo, IndividualFlightOffers>>(IndividualBooking);
  /** Between which cities the first leg leads. */
  protected readonly route = computed(() => {
    const segments = this.booking.legs[0] ? legsOf(this.booking.legs[0]) : [];
    return { from: segments[0]?.FromCityName, to: segments.at(-1)?.ToCityName };
  });
  /** The purchase notes; where there are any, the user has to agree to them. */
  protected readonly rules = noticeRules(
    this.booking.legs.map(({ bookInfo }) => bookInfo?.flightSegments[0]?.FlightRule),
  );
  protected readonly Titel = '购票须知';
  private readonly notes = viewChild.required(PurchaseNotesComponent);
  protected readonly isShowFee = signal(false);
  protected readonly showTransferSegments = signal<readonly FlightSegment[]>([]);
  protected abstract readonly isSkin: boolean;

  constructor() {
    void this.booking.refresh();
  }

  /** Shows a page of the purchase notes. */
  protected abstract openNotice(rule: NoticeRule): Promise<void>;

  /** The user pulled the form down: everything typed would be lost. */
  protected async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (await CoreHelper.ask('刷新将重新初始化页面，是否刷新？')) await this.booking.refresh();
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.stopPropagation();
    this.isShowFee.set(false);
    if (this.notes().areAccepted()) await this.booking.book();
  }

  protected onSelectPassenger(): void {
    void CoreHelper.open('public-flight-freq-passenger-list');
  }

  protected onUpdate({ Id: id }: { Id?: string }): void {
    void CoreHelper.open('public-flight-freq-passenger-update', { id });
  }

  protected onToggleIsShowFee(): void {
    this.showTransferSegments.set([]);
    this.isShowFee.update((isShown) => !isShown && this.booking.travellers().length > 0);
  }

  protected onShowTransfer(leg: PassengerBookInfo): void {
    this.showTransferSegments.set(legsOf(leg));
  }

  /** The rules for refunds and changes of the leg's fare. */
  protected async onOpenrules(leg: PassengerBookInfo): Promise<void> {
    await this.overlays.popover(
      TicketchangingCompComponent,
      { cabin: fareOf(leg) },
      { cssClass: 'ticket-changing' },
    );
  }
}
