import { inject, Injectable, signal } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { dayText, getDate, momentOf, serverClock } from '~/core/helper/dates';
import { SharedLoad } from '~/core/load/shared-load';
import { Overlays } from '~/core/overlays';
import { StorageService } from '~/core/storage/storage.service';
import type { CalendarComponent } from './calendar/calendar.component';
import type { TmcCalendarQlvComponent } from './calendar/tmc-calendar-qlv.component';
import type { CalendarOptions, DayModel, HolidayEntity, MonthCalendar } from './day-model';
import { dayRecord, monthDays } from './day-record';
import { markHolidays } from './holidays';

const halfAnHour = 30 * 60_000;
const milliseconds = { days: 86_400_000, hours: 3_600_000, minutes: 60_000, seconds: 1000 };
type TimeUnit = keyof typeof milliseconds;

const weekdays = [
  LanguageHelper.getSundayTip,
  LanguageHelper.getMondayTip,
  LanguageHelper.getTuesdayTip,
  LanguageHelper.getWednesdayTip,
  LanguageHelper.getThursdayTip,
  LanguageHelper.getFridayTip,
  LanguageHelper.getSaturdayTip,
];

/**
 * Days, months and holidays for every date choice. Days are made anew for each caller: what they say
 * of today and in which language holds for the moment.
 */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly overlays = inject(Overlays);

  private readonly knownHolidays = signal<readonly HolidayEntity[]>([]);
  private readonly holidayLoad = new SharedLoad(() => this.loadHolidays());
  private readonly selectedDaysSource = new Subject<DayModel[]>();
  private selectedDays: DayModel[] = [];

  /** The holidays known so far. The first month made in a run asks for them. */
  readonly holidays = this.knownHolidays.asReadonly();

  /** The date, or now, plus some days. */
  getMoment(addDays = 0, date = ''): Date {
    const moment = date ? getDate(date) : serverClock();
    moment.setDate(moment.getDate() + addDays);
    return moment;
  }

  getAddDaysDayModel(addDays = 0, date = ''): DayModel {
    return this.generateDayModel(this.getMoment(addDays, date));
  }

  generateDayModel(date: Date): DayModel {
    const day = dayRecord(date, {
      date: this.getNowDate(),
      today: LanguageHelper.getTodayTip(),
      weekday: (dayOfWeek) => this.getDayOfWeekNames(dayOfWeek),
    });
    return { ...day, dayNameDesc: this.getDescOfDate(day) };
  }

  /** The day of a text that begins with YYYY-MM-DD or YYYY/MM/DD, at midnight. */
  generateDayModelByDate(date: string): DayModel {
    return this.generateDayModel(getDate(date.slice(0, 10)));
  }

  /** Today, tomorrow, the day after tomorrow, else the weekday; a text with a time gives the weekday. */
  getDescOfDate(day: DayModel | string): string {
    const date = typeof day === 'string' ? day : day.date;
    const near = [0, 1, 2].findIndex((days) => CoreHelper.getAddDaysDate(days) === date);
    if (near === 0) return LanguageHelper.getTodayTip();
    if (near === 1) return LanguageHelper.getTomorrowTip();
    if (near === 2) return LanguageHelper.getTheDayAfterTomorrowTip();
    if (typeof day !== 'string') return day.dayOfWeekName;
    return this.getDayOfWeekNames(getDate(day).getDay());
  }

  /** The name of a weekday; 0 is Sunday. Empty for what is no weekday. */
  getDayOfWeekNames(dayOfWeek: number, isShort = true): string {
    return weekdays[dayOfWeek]?.(isShort) ?? '';
  }

  /** Sets the day's weekday from its date and gives its short name. */
  getWeekName(day: DayModel): string {
    day.dayOfWeek = getDate(day.date).getDay();
    return (day.dayOfWeekName = this.getDayOfWeekNames(day.dayOfWeek));
  }

  /** A month, 1 to 12, with the holidays known so far; `holidays` tells when there are more. */
  generateYearNthMonthCalendar(year: number, month: number): MonthCalendar {
    if (!this.holidays().length) this.getHolidays().catch(() => undefined); // months do without
    const start = performance.now();
    const days = monthDays(year, month, (date) => this.generateDayModel(date));
    const yearMonth = dayText(new Date(year, month - 1)).slice(0, 7);
    console.debug('month', yearMonth, performance.now() - start, 'ms');
    return this.initDaysDayOff({ yearMonth, dayList: days }, this.holidays());
  }

  /** The public holidays, asked for once per run. */
  async getHolidays(forced = false): Promise<readonly HolidayEntity[]> {
    return !forced && this.holidays().length ? this.holidays() : this.holidayLoad.fresh();
  }

  /** Marks the holidays in a month. */
  initDaysDayOff(month: MonthCalendar, holidays: readonly HolidayEntity[]): MonthCalendar {
    markHolidays(month.dayList, holidays);
    return month;
  }

  /**
   * Lets the user choose a day, or two. Nothing when the phone's back button closes the calendar; none
   * or one day of a range when its own back button does.
   */
  async openCalendar(options: CalendarOptions): Promise<DayModel[] | undefined> {
    const component = import('./calendar/calendar.component').then(
      (file) => file.CalendarComponent,
    );
    return this.overlays.modal<CalendarComponent, DayModel[]>(component, options);
  }

  /** The same in the calendar of the product's own style. */
  async openCalendarQlv(options: CalendarOptions): Promise<DayModel[] | undefined> {
    const component = import('./calendar/tmc-calendar-qlv.component').then(
      (file) => file.TmcCalendarQlvComponent,
    );
    return this.overlays.modal<TmcCalendarQlvComponent, DayModel[]>(component, options);
  }

  /** Tells the day strips the searched day, the first of the list. */
  setSelectedDaysSource(days: DayModel[]): void {
    this.selectedDays = days;
    this.selectedDaysSource.next(days);
  }

  /** Only what is set from now on. */
  getSelectedDaysSource(): Observable<DayModel[]> {
    return this.selectedDaysSource;
  }

  /** YYYY-MM-DD */
  getNowDate(): string {
    return CoreHelper.getAddDaysDate(0);
  }

  /** With slashes on iOS: for the server and the eye, never to compare. */
  getFormatedDate(date: string): string {
    const moment = this.getMoment(0, date);
    const time = date.length > 10 ? ` ${moment.toTimeString().slice(0, 8)}` : '';
    const text = dayText(moment) + time;
    return CoreHelper.isIos ? text.replaceAll('-', '/') : text;
  }

  /** HH:mm of a text with date and time; any other text as it is. */
  getHHmm(text: string): string {
    return /^\S{10}[T ](\d{2}:\d{2})/.exec(text ?? '')?.[1] ?? text;
  }

  /** Whole units from the second date to the first. */
  diff(a: string, b: string, unit: TimeUnit): number {
    return Math.trunc((momentOf(a) - momentOf(b)) / milliseconds[unit]);
  }

  /** Whole units from now to the date; negative when it has passed. */
  fromNow(date: string, unit: TimeUnit): number {
    return Math.trunc((momentOf(date) - Date.now()) / milliseconds[unit]);
  }

  /** "01" to "12" */
  getMonth(day: DayModel): string {
    return day.date.slice(5, 7);
  }

  /** Whether a time of today, HH:mm, lies at least 30 minutes ahead; tells the user when not. */
  getSemihTime(time: string): boolean {
    const isInTime = momentOf(`${this.getNowDate()} ${time}`) >= Date.now() + halfAnHour;
    if (!isInTime) void CoreHelper.alert('请至少提前30分钟订车');
    return isInTime;
  }

  private async loadHolidays(): Promise<readonly HolidayEntity[]> {
    const request = new RequestEntity();
    request.Method = 'ApiHomeUrl-Home-GetCalendar';
    request.Data = { beginDate: `${this.getNowDate().slice(0, 4)}-01-01` };
    request.Timeout = 5000;
    const reply = await this.apiService.getPromiseData<HolidayEntity[]>(request);
    const holidays = Array.isArray(reply) ? reply : [];
    this.knownHolidays.set(holidays);
    if (holidays.length) void this.storage.set(StorageKeys.holidays, holidays);
    return holidays;
  }
}
