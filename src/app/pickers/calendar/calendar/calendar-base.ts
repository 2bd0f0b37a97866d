import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  inject,
  input,
  OnInit,
  signal,
  WritableSignal,
} from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { LangService } from '~/core/language/lang.service';
import type { FlightHotelTrainType, TripType } from '~/core/records/enums';
import { CalendarService } from '../calendar.service';
import type { CalendarOptions, DayModel, MonthCalendar } from '../day-model';
import { chosenMarks, currentMarks, type DayMarks, isStay } from './choice';
import { addMonths, monthsBefore } from './months';
import { openDays } from './open-days';

/**
 * A calendar modal: one day is chosen, or a range of two. It closes itself with the chosen days. How a
 * day looks follows from the choice alone; the records of the months stay as they are.
 */
@Directive()
export abstract class CalendarBase implements OnInit {
  protected readonly calendarService = inject(CalendarService);
  private readonly modals = inject(ModalController);
  private readonly destroyRef = inject(DestroyRef);

  readonly forType = input<FlightHotelTrainType>();
  readonly tripType = input<TripType>();
  readonly beginDate = input('');
  readonly endDate = input('');
  readonly goArrivalTime = input('');
  readonly isMulti = input(false);
  readonly isCanSelectYesterday = input(false);
  readonly isEnableSelectAllDate = input(false);
  readonly title = input('请选择日期');
  readonly disabledSelectDateReason = input('');

  /** How many days ahead trains are sold when no end is given. */
  protected readonly trainDaysAhead: number = 30;
  /** Milliseconds that the complete choice is seen before the calendar closes. */
  protected readonly delayBackTime = 100;

  protected readonly isEn = inject(LangService).isEn;
  protected readonly weeks = [0, 1, 2, 3, 4, 5, 6].map((day) =>
    this.calendarService.getDayOfWeekNames(day),
  );
  protected readonly canPull = signal(true);

  /** Chosen so far, in date order. */
  protected readonly selectedDays: WritableSignal<readonly DayModel[]> = signal([]);
  private readonly isCurrentSelectedOk = computed(
    () => this.selectedDays().length === (this.isMulti() ? 2 : 1),
  );
  private readonly months = signal<readonly MonthCalendar[]>([]);
  private readonly options = computed<CalendarOptions>(() => ({
    forType: this.forType(),
    tripType: this.tripType(),
    beginDate: this.beginDate(),
    endDate: this.endDate(),
    goArrivalTime: this.goArrivalTime(),
    isMulti: this.isMulti(),
    isCanSelectYesterday: this.isCanSelectYesterday(),
    isEnableSelectAllDate: this.isEnableSelectAllDate(),
  }));

  /** The months as they can be chosen from, with the holidays that are known by now. */
  private readonly openMonths = computed(() => {
    const start = performance.now();
    const isOpen = openDays(this.options(), this.trainDaysAhead);
    const holidays = this.calendarService.holidays();
    const months = this.months().map(({ yearMonth, dayList }) => {
      const days = dayList.map((day) => ({ ...day, enabled: isOpen(day.date) }));
      return this.calendarService.initDaysDayOff({ yearMonth, dayList: days }, holidays);
    });
    console.debug('checkYms', performance.now() - start, 'ms');
    return months;
  });

  protected readonly calendars = computed(() =>
    this.openMonths().map(({ yearMonth, dayList }) => ({
      yearMonth,
      dayList: dayList.map((day) => this.marked(day)),
    })),
  );

  private readonly closing = signal(false);

  constructor() {
    const start = performance.now();
    afterNextRender(() => console.debug('calendar', performance.now() - start, 'ms'));
  }

  ngOnInit(): void {
    const today = this.calendarService.getNowDate();
    const date = this.beginDate() || this.endDate() || today;
    const isThisMonth = date.slice(0, 7) === today.slice(0, 7);
    const hasLastNight = isThisMonth && this.isCanSelectYesterday(); // it may lie in the month before
    const first = addMonths((hasLastNight ? getAddDaysDate(-1) : date).slice(0, 7), 0);
    this.months.set([first, addMonths(first, 1)].map((month) => this.month(month)));
  }

  protected async loadPreMonths(event: RefresherCustomEvent): Promise<void> {
    const first = this.months()[0]!.yearMonth;
    const all = this.isEnableSelectAllDate();
    const stop = all ? `${addMonths(first, -3)}-01` : this.calendarService.getNowDate();
    const earlier = monthsBefore(first, stop).map((month) => this.month(month));
    this.months.update((months) => [...earlier, ...months]);
    await event.target.complete();
    this.canPull.set(all);
  }

  protected async loadMore(event: InfiniteScrollCustomEvent): Promise<void> {
    const last = this.months().at(-1)!.yearMonth;
    const later = [1, 2, 3].map((months) => this.month(addMonths(last, months)));
    this.months.update((months) => [...months, ...later]);
    await event.target.complete();
  }

  protected onDaySelected(day: DayModel): void {
    const days = this.selectedDays();
    if (this.isCurrentSelectedOk()) return;
    if (isStay(this.forType()) && days.some(({ date }) => date === day.date)) return;
    if (!day.enabled) return this.refuse();

    const second = this.isMulti() && days[0] && day.date >= days[0].date;
    this.selectedDays.set(second ? [...days, day] : [day]);
    if (this.isCurrentSelectedOk()) this.complete();
  }

  /** Closes the calendar with what is chosen so far. */
  protected readonly back = (): void => {
    if (this.closing()) return; // a second one would close what lies below
    this.closing.set(true);
    const dismiss = () =>
      void this.modals.dismiss(this.selectedDays().map((day) => this.marked(day)));
    const timer = setTimeout(dismiss, this.delayBackTime);
    this.destroyRef.onDestroy(() => clearTimeout(timer));
  };

  /** All days are chosen. */
  protected complete(): void {
    this.back();
  }

  /** How the choice marks a day. */
  protected marks(date: string, picked: readonly string[]): DayMarks {
    const marks = picked.length ? chosenMarks : currentMarks;
    return marks(date, this.options(), picked);
  }

  protected refuse(): void {
    const reason = this.disabledSelectDateReason();
    if (reason) void CoreHelper.alert(reason);
    else void CoreHelper.toast(LanguageHelper.getSelectOtherFlyDayTip(), 1000, 'middle');
  }

  private marked(day: DayModel): DayModel {
    const picked = this.selectedDays().map(({ date }) => date);
    return { ...day, ...this.marks(day.date, picked) };
  }

  private month(yearMonth: string): MonthCalendar {
    const [year = 0, month = 1] = yearMonth.split('-').map(Number);
    return this.calendarService.generateYearNthMonthCalendar(year, month);
  }
}
