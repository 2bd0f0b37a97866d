import { computed, Directive, effect, inject, signal } from '@angular/core';
import { BookedTravellersComponent } from '~/booking/individual/booked-travellers.component';
import { IndividualBooking } from '~/booking/individual/individual-booking';
import { IndividualProduct } from '~/booking/individual/individual-product';
import { OrderContactComponent } from '~/booking/individual/order-contact.component';
import { OrderInsuranceComponent } from '~/booking/individual/order-insurance.component';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { maskedNumber } from '~/core/member/traveller-rules';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { PublicTrainBookReply } from '~/train/model/booking-replies';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { hasSeatLetters, wishIn } from '~/train/seats/seat-letters';
import { newSeatRow, type RowSeat, SeatPickerComponent } from '~/train/seats/seat-picker.component';
import { TrainListItemDfComponent } from '~/train/train-row/train-list-item-df.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { PublicTrainProduct } from './public-train-product';

export const publicTrainBookParts = [
  AmountPipe,
  BackButtonComponent,
  BookedTravellersComponent,
  Ionic,
  OrderContactComponent,
  OrderInsuranceComponent,
  PriceBarComponent,
  PriceSheetComponent,
  RefresherComponent,
  SeatPickerComponent,
  SelectProviderComponent,
  TrainListItemDfComponent,
  WaitingCheckPayComponent,
];

/** The last screen before an individual user's order: his train, who travels, where they sit. */
@Directive()
export abstract class PublicTrainBookBase {
  private readonly calendarService = inject(CalendarService);
  protected readonly trains = inject(IndividualProduct) as PublicTrainProduct;
  protected readonly booking =
    inject<IndividualBooking<PassengerBookInfo, PublicTrainBookReply>>(IndividualBooking);

  protected abstract readonly isSkin: boolean;
  /** Names the route, and shows the trains of both ways. */
  protected readonly isOverview: boolean = false;

  /** The first train: its class decides where one may sit. */
  protected readonly leg = this.booking.legs[0]?.bookInfo;
  /** The second line is for parties. */
  protected readonly seatRows = computed(() =>
    this.booking.travellers().length > 1 ? [0, 1] : [0],
  );
  protected readonly isShowFee = signal(false);
  protected readonly numberOf: (traveller: FrequentPassengerEntity) => string = ({ Number }) =>
    maskedNumber(Number);

  constructor() {
    void this.booking.refresh();
    // A place wished for in another class of the train may not exist in this one.
    const isMarked = ({ isSelected, seat }: RowSeat) =>
      isSelected && !!wishIn(this.leg?.selectedSeat, seat);
    this.trains.seats.update((rows) =>
      rows.map((row) => row.map((one) => ({ ...one, isSelected: isMarked(one) }))),
    );
    let count = 0;
    effect(() => {
      const { length } = this.booking.travellers();
      // Fewer travellers choose their seats anew.
      if (length < count) this.trains.seats.set([newSeatRow('1'), newSeatRow('2')]);
      count = length;
    });
  }

  protected date({ bookInfo }: PassengerBookInfo): string {
    const { StartTime = '' } = bookInfo!.trainEntity;
    const { date, dayOfWeekName } = this.calendarService.generateDayModelByDate(StartTime);
    return `${date.slice(5).replace('-', '月')}日  ${dayOfWeekName}`;
  }

  protected canChooseSeats(): boolean {
    if (this.isOverview || !this.booking.travellers().length) return false;
    if (!hasSeatLetters(this.leg?.selectedSeat)) return false;
    const name = this.leg?.selectedSeat.SeatTypeName ?? '';
    return !this.isSkin || (!this.booking.change && ['二等座', '一等座', '商务座'].includes(name));
  }

  /** How many may still sit in the line. */
  protected seatCount(row: number): number {
    const others = this.trains.seats()[1 - row]!.filter(({ isSelected }) => isSelected);
    return Math.max(0, this.booking.travellers().length - others.length);
  }

  protected onSeats(row: number, seats: readonly RowSeat[]): void {
    this.trains.seats.update((rows) => rows.map((one, i) => (i === row ? seats : one)));
  }

  /** The user pulled the form down: everything typed would be lost. */
  protected async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (await CoreHelper.ask('刷新将重新初始化页面，是否刷新？')) await this.booking.refresh();
  }

  protected onSelectPassenger(): void {
    void CoreHelper.open('public-train-freq-passenger-list');
  }

  protected onUpdate({ Id: id }: { Id?: string }): void {
    void CoreHelper.open('public-train-freq-passenger-update', { id });
  }

  protected async onValidate12306(): Promise<void> {
    await this.trains.railway.switchAccount().catch(CoreHelper.alert);
  }

  protected onToggleIsShowFee(): void {
    this.isShowFee.update((isShown) => !isShown && this.booking.travellers().length > 0);
  }

  protected async bookTrain(event: Event): Promise<void> {
    event.stopPropagation();
    this.isShowFee.set(false);
    if (this.booking.isSubmitDisabled()) return;
    const isOfficial = !this.booking.change && !!this.booking.offers()?.TrainIsBindNumber;
    await this.trains.railway.order(isOfficial, () => this.booking.book());
  }
}
