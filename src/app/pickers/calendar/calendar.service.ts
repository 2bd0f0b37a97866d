import { Injectable } from '@angular/core';
import type { ConfigType, Dayjs, OpUnitType } from 'dayjs';
import { Observable, Subject } from 'rxjs';
import type { CalendarOptions, DayModel, HolidayEntity, MonthCalendar } from './day-model';

const notYet = (): never => {
  throw new Error('CalendarService is not built yet');
};

/** Days, months and holidays for every date choice. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly selectedDaysSource = new Subject<DayModel[]>();
  private selectedDays: DayModel[] = [];

  /** The date, or now, plus some days. The value never changes: `add` gives a new one. */
  getMoment(addDays = 0, date: ConfigType = ''): Dayjs {
    return notYet() ?? [addDays, date];
  }

  getAddDaysDayModel(addDays = 0, date: ConfigType = ''): DayModel {
    return this.generateDayModel(this.getMoment(addDays, date));
  }

  /** The day of a date value, of milliseconds since 1970 or of a platform date. */
  generateDayModel(date: Dayjs | Date | number): DayModel {
    return notYet() ?? date;
  }

  /** The day of a text that starts with YYYY-MM-DD or YYYY/MM/DD, at midnight. */
  generateDayModelByDate(date: string): DayModel {
    return notYet() ?? date;
  }

  /** Today, tomorrow, the day after tomorrow, else the weekday; a text with a time gives the weekday. */
  getDescOfDate(day: DayModel | string): string {
    return notYet() ?? day;
  }

  getDescOfDay(day: DayModel | string): string {
    return this.getDescOfDate(day);
  }

  /** The name of a weekday; 0 is Sunday. */
  getDayOfWeekNames(dayOfWeek: number, isShort = true): string {
    return notYet() ?? [dayOfWeek, isShort];
  }

  /** Sets the day's weekday from its date and gives its short name. */
  getWeekName(day: DayModel): string {
    return notYet() ?? day;
  }

  /** The same, but a weekday that is set stays. */
  setWeekName(day: DayModel): string {
    return notYet() ?? day;
  }

  /** A month, 1 to 12, with records of the caller's own. */
  generateYearNthMonthCalendar(year: number, month: number): MonthCalendar {
    return notYet() ?? [year, month];
  }

  /** The public holidays, asked for once per run. */
  async getHolidays(forced = false): Promise<HolidayEntity[]> {
    return notYet() ?? forced;
  }

  /** Marks the holidays in a month. */
  initDaysDayOff(month: MonthCalendar, holidays: readonly HolidayEntity[]): MonthCalendar {
    return notYet() ?? [month, holidays];
  }

  /**
   * Lets the user choose a day, or two. Nothing when the phone's back button closes the calendar; none
   * or one day of a range when its own back button does.
   */
  async openCalendar(options: CalendarOptions): Promise<DayModel[] | undefined> {
    return notYet() ?? options;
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

  getSelectedDays(): DayModel[] {
    return this.selectedDays;
  }

  /** YYYY-MM-DD */
  getNowDate(): string {
    return this.getMoment().format('YYYY-MM-DD');
  }

  /** YYYY-MM-DD HH:mm:ss */
  getNowTime(): string {
    return this.getMoment().format('YYYY-MM-DD HH:mm:ss');
  }

  /** With slashes on iOS: for the server and the eye, never to compare. */
  getFormatedDate(date: string): string {
    return notYet() ?? date;
  }

  /** HH:mm of a text with date and time; any other text as it is. */
  getHHmm(text: string): string {
    return notYet() ?? text;
  }

  /** Whole units from the second date to the first. */
  diff(a: ConfigType, b: ConfigType, unit: OpUnitType): number {
    return notYet() ?? [a, b, unit];
  }

  /** Whole days from the second date to the first; an empty one means now. */
  getDiffDays(a: ConfigType, b: ConfigType): number {
    return notYet() ?? [a, b];
  }

  /** Whole units from now to the date. */
  fromNow(date: string, unit: OpUnitType): number {
    return this.getMoment(0, date).diff(this.getMoment(), unit);
  }

  /** "01" to "12" */
  getMonth(day: DayModel): string {
    return day.date.slice(5, 7);
  }

  /** Whether a time of today, HH:mm, lies at least 30 minutes ahead; tells the user when not. */
  getSemihTime(time: string): boolean {
    return notYet() ?? time;
  }
}
