import { computed, Directive, effect, inject, signal, untracked } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { BookingScreen } from '~/booking/company/booking-screen';
import type { CombindInfo } from '~/booking/form/combind-info';
import { TmcService } from '~/core/company/tmc.service';
import { add } from '~/core/helper/money';
import { Overlays } from '~/core/overlays';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { variablesOf } from '~/hotel/rules/room-plan';
import { WarrantyComponent } from '~/widgets/booking/warranty.component';
import type { HotelProduct } from '../hotel-product';
import { arrivalClock } from '../rules/arrival-clock';
import { arrivalsOf } from '../rules/arrivals';
import { guaranteeOf, isFreelyBooked } from '../rules/hotel-requests';
import { payChoices } from '../rules/pay-choices';
import { isPaidThere, nightEntry } from '../rules/room-price';
import { reminderOf } from '../rules/room-texts';
import type { ArrivalTime } from '../public-hotel-book/arrival-times';
import type { HotelLook } from './hotel-look';

type Row = CombindInfo<HotelEntry>;

addIcons({ alertCircle });

/** The last screen before an order of company users: the form for their chosen rooms. */
@Directive()
export abstract class TmcHotelBookBase extends BookingScreen<HotelEntry> {
  private readonly overlays = inject(Overlays);
  private readonly isAgent = inject(TmcService).isAgent;
  private readonly clock = arrivalClock();

  protected abstract readonly look: HotelLook;

  protected readonly hotels = this.product as HotelProduct;
  protected readonly guaranteeOf = guaranteeOf;
  /** The first guest, who tells what holds for the whole booking. */
  protected readonly first = computed(() => this.booking.vmCombindInfos()[0]);
  protected readonly room = computed(() => this.first()?.modal.bookInfo);
  /** Abroad it is another time of day: nothing is known to have passed. */
  protected readonly arrivals = computed(() =>
    arrivalsOf(this.room()?.roomPlan, this.look.abroad ? new Date(0) : this.clock()),
  );
  protected readonly rules = computed(() => this.hotels.rateRulesOf(this.room()?.roomPlan));
  protected readonly reminder = computed(() => reminderOf(this.room()?.hotelEntity));
  protected readonly isFeeShown = computed(
    () => this.isAgent || !!this.form.reply()?.Tmc.IsShowServiceFee,
  );

  /** Who pays how much of rooms beyond the policy. */
  protected readonly shares = computed(() => {
    if (!isFreelyBooked(this.room()?.roomPlan)) return '';
    const plans = this.booking.vmCombindInfos().map(({ modal }) => modal.bookInfo?.roomPlan);
    return this.look.shares(
      add(...plans.map((plan) => variablesOf(plan).CompanyPayAmount)),
      add(...plans.map((plan) => variablesOf(plan).SelfPayAmount)),
    );
  });
  protected readonly payChoices = computed(() => {
    const fees = add(...Object.values(this.booking.passengerServiceFeesObj()));
    return payChoices(
      {
        isFree: this.form.isFreeBooking() && this.look.look !== 'en',
        isPaidThere: isPaidThere(this.room()?.roomPlan),
        settled: this.form.isPayTypeSettled() ? this.form.orderTravelPayType() : undefined,
        isFeeSecret: !this.look.abroad && fees > 0 && !this.form.reply()?.Tmc.IsShowServiceFee,
        offered: this.form.orderTravelPayTypes(),
      },
      this.look,
    );
  });
  protected readonly priceEntries = computed(() =>
    this.booking.priceEntries().map((entry) => ({
      ...entry,
      lines: entry.lines.map((line) =>
        line.text === '服务费' ? { ...line, text: this.look.fee } : line,
      ),
    })),
  );
  /** Until the form is there, what the rooms cost without a fee. */
  protected readonly total = computed(() => {
    if (this.first()) return this.booking.totalPrice();
    const lines = this.hotels.entries().flatMap((modal) => this.hotels.price({ modal }));
    return add(...lines.map(({ amount }) => amount));
  });
  /** The guest whose price is shown night by night. */
  protected readonly pricedRow = signal<Row | undefined>(undefined);
  protected readonly nightEntries = computed(() => {
    const plan = this.pricedRow()?.modal.bookInfo?.roomPlan;
    return plan ? [nightEntry(plan, `${this.look.nights} `, !!this.look.abroad)] : [];
  });
  /** What the guest should know is shown. */
  protected readonly noticeWin = signal(false);

  constructor() {
    super();
    let offered: readonly ArrivalTime[] = [];
    effect(() => {
      const times = new Set(this.arrivals().map(({ value }) => value));
      const passed = offered.filter(({ value }) => !times.has(value));
      offered = this.arrivals();
      untracked(() => this.dropArrivals(passed));
    });
  }

  /** Nobody arrives at a time that has passed while he filled in the form. */
  private dropArrivals(passed: readonly ArrivalTime[]): void {
    const first = this.first(); // all arrive with him
    const isPassed = passed.some(({ value }) => value === first?.arrivalHotelTime);
    if (first && isPassed) this.form.update(first, { arrivalHotelTime: undefined });
  }

  /** A time chosen for another room may not be on offer for this one: no other takes its place unasked. */
  protected override async fill(): Promise<void> {
    await super.fill();
    const first = this.first();
    const { DefaultArrivalTime } = variablesOf(this.room()?.roomPlan);
    const offered = [DefaultArrivalTime, ...this.arrivals().map(({ value }) => value)];
    if (first && !offered.includes(first.arrivalHotelTime))
      this.form.update(first, { arrivalHotelTime: undefined });
  }

  protected override mayStart(): Promise<boolean> {
    return this.hotels.mayLeaveOut();
  }

  protected override async isConfirmed(): Promise<boolean> {
    const first = this.first();
    const isShowCreditCard = !!first && this.hotels.isCardDue(first);
    const answer = await this.overlays.popover(
      WarrantyComponent,
      { title: this.rules(), isShowCreditCard, isAbroad: this.look.abroad && true },
      { cssClass: 'warranty' },
    );
    return answer === 'checked';
  }

  /** The wish stays with the room: the booking outlives the form. */
  protected onBedChange({ id, modal }: Row, Remark: string): void {
    const bookInfo = modal.bookInfo!;
    const changed = {
      ...modal,
      bookInfo: { ...bookInfo, roomPlan: { ...bookInfo.roomPlan, Remark } },
    };
    this.form.update({ id }, { modal: changed });
    this.product.replace(changed);
  }

  /** Something about the guest's journey can be told or seen. */
  protected hasTravelDetails(row: Row): boolean {
    return (
      this.form.isReasonDue(row) ||
      this.form.expenseTypes().length > 0 ||
      row.tmcOutNumberInfos.length > 0 ||
      (!!row.isAllowSelectApprove && this.form.profile()?.shared.appovalStaff === 'account') ||
      (!!row.isShowApproveNode && row.credentialStaffApprovers.length > 0)
    );
  }
}
