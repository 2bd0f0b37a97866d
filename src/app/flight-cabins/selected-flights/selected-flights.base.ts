import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { mayGoWithout } from '~/booking/left-out';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { BookReply } from '~/core/company/book-reply';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { OrderPlacing } from '~/core/orders/order-placing';
import { ProductItemType, TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';
import { FlightFareType, type FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { flightWishes } from '~/flight/rules/flight-wishes';
import { flightChangeQuestion, changeTotal } from '~/flight/rules/ticket-change';
import { isReturnTooEarly } from '~/flight-cabins/fare-booking/return-too-early';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** The chosen flights, between the fares and the booking form; here the change of a ticket is booked. */
@Directive()
export abstract class SelectedFlightsBase<S extends FlightListsBase> {
  protected readonly flightService: S = this.injectService();
  private readonly hrService = inject(HrService);
  private readonly orders = new OrderPlacing();
  protected readonly calendarService = inject(CalendarService);
  /** One thing at a time: a second tap does nothing. */
  private readonly step = new SingleRun();

  /** The screens of the booking form and of the order that a changed ticket becomes. */
  protected abstract readonly paths: { readonly book: string; readonly order: string };
  /** A way back that starts in the very minute of arrival is too early, too. */
  protected readonly mindsSameMinute: boolean = false;
  protected readonly agreement = FlightFareType.Agreement;
  protected readonly isSelf = signal(false);
  protected readonly passengerAndBookInfos = toSignal(this.flightService.getBookInfoSource(), {
    requireSync: true,
  });
  protected readonly searchModel = toSignal(this.flightService.getSearchFlightModelSource(), {
    requireSync: true,
  });
  /** Those who have a flight. */
  protected readonly bookInfos = computed(() =>
    this.passengerAndBookInfos().filter(({ bookInfo }) => bookInfo),
  );
  /** What the change of a ticket costs in all. */
  protected readonly total = computed(() => {
    const fare = this.bookInfos()[0]?.bookInfo?.flightPolicy?.Cabin;
    return this.searchModel().isExchange && fare ? changeTotal(fare) : undefined;
  });
  protected readonly showSelectReturnTripButton = computed(() => {
    const { isExchange, isRoundTrip } = this.searchModel();
    const legs = this.bookInfos().map(({ bookInfo }) => bookInfo?.tripType);
    return (
      this.isSelf() &&
      !isExchange &&
      !!isRoundTrip &&
      legs.includes(TripType.departureTrip) &&
      !legs.includes(TripType.returnTrip)
    );
  });

  constructor() {
    entered(() => {
      this.hrService.isSelfBookType().then(this.isSelf.set, console.error);
      this.flightService.endReselection(); // he has his flight, the new one or still the old one
    });
  }

  protected abstract injectService(): S;

  /** Sends the change of the ticket; rejects with `Unanswered` when it may have been made all the same. */
  protected abstract exchange(entry: PassengerBookInfo): Promise<BookReply | null>;

  protected getDate({ TakeoffTime }: FlightSegment): string {
    const { date, dayOfWeekName } = this.calendarService.generateDayModelByDate(TakeoffTime);
    return `${date} ${dayOfWeekName}`;
  }

  protected async remove(entry: PassengerBookInfo, message?: string): Promise<void> {
    const question = message || LanguageHelper.Flight.getConfirmRemoveFlightSegmentTip();
    await this.run(async () => {
      if (await CoreHelper.ask(question))
        await this.flightService.removePassengerBookInfo(entry, false);
    });
  }

  protected async reelect(entry: PassengerBookInfo): Promise<void> {
    await this.run(() => this.flightService.reselectPassengerFlightSegments(entry));
  }

  protected async onSelectReturnTrip(): Promise<void> {
    await this.run(() => this.flightService.onSelectReturnTrip());
  }

  /** The one way on from here. */
  protected goOn(): Promise<void> {
    return this.searchModel().isExchange ? this.onExchange() : this.nextStep();
  }

  /** Goes on to the booking form. */
  protected async nextStep(): Promise<void> {
    await this.run(async () => {
      if (!(await mayGoWithout(this.passengerAndBookInfos(), '航班'))) return;
      const question = '您尚未选择回程，是否只预订去程？';
      if (this.isWithoutReturn() && !(await CoreHelper.ask(question))) return;
      await this.flightService.dismissAllTopOverlays();
      if (await this.isReady()) await CoreHelper.open(this.paths.book);
    });
  }

  /** Books the change of the ticket and shows the order that it becomes. */
  protected async onExchange(): Promise<void> {
    const isHere = stillHere();
    await this.run(async () => {
      const [entry] = this.flightService.getBookInfos();
      if (!entry?.exchangeInfo?.trip || !entry.bookInfo?.flightSegments.length)
        throw '改签失败，请重试';
      if (!(await this.orders.isStillToBeHad(this.flightService.lapse()))) return;
      if (!(await CoreHelper.ask(flightChangeQuestion(entry)))) return;
      await this.orders.place(
        {
          wishes: flightWishes([entry]),
          lapse: () => this.flightService.lapse(),
          next: this.paths.order,
          send: () => this.exchange(entry),
          follow: async ({ TradeNo: orderId }, open) => {
            this.endChange();
            await open({ tabId: ProductItemType.plane, orderId });
          },
        },
        isHere,
      );
    });
  }

  private endChange(): void {
    const service = this.flightService;
    const model = service.getSearchFlightModel();
    service.setSearchFlightModelSource({ ...model, isExchange: false, isLocked: false });
    service.setBookInfosSource(
      service
        .getBookInfos()
        .map((entry) => ({ ...entry, exchangeInfo: undefined, bookInfo: null })),
    );
  }

  /** Nobody flies back before he has arrived; who would chooses his way back anew. */
  private async isReady(): Promise<boolean> {
    const { isRoundTrip } = this.searchModel();
    if (!isRoundTrip || !isReturnTooEarly(this.bookInfos(), this.mindsSameMinute)) return true;
    const question = '回程出发时间早于去程到达时间，请重新选择回程时间';
    if (await CoreHelper.alert(question, true)) await this.flightService.onSelectReturnTrip();
    return false;
  }

  private isWithoutReturn(): boolean {
    const chosen = this.bookInfos();
    return (
      this.isSelf() &&
      !!this.searchModel().isRoundTrip &&
      chosen.length === 1 &&
      chosen[0]!.bookInfo?.tripType !== TripType.returnTrip
    );
  }

  /** Shows why an action failed. */
  protected async run(action: () => Promise<unknown>): Promise<void> {
    await this.step.run(() => action().catch(CoreHelper.alert));
  }
}
