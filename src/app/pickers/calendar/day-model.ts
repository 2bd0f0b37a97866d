import type { FlightHotelTrainType, TripType } from '~/core/records/enums';

/** What the lunar calendar says of a day. */
export interface LunarInfo {
  /** The Gregorian date. */
  readonly year: number;
  readonly month: number;
  readonly day: number;
  /** The day of the lunar month, such as "初一". */
  readonly lunarDayName: string;
}

/** One calendar day. */
export interface DayModel {
  /** YYYY-MM-DD */
  date: string;
  /** The day of the month as shown. */
  day: string;
  /** `day`, or the word for today. */
  displayName: string;
  /** 0 is Sunday. */
  dayOfWeek: number;
  dayOfWeekName: string;
  /** Today, tomorrow, the day after tomorrow, else the weekday. */
  dayNameDesc?: string;
  /** Seconds since 1970 of the time that the day was made from. */
  timeStamp: number;
  enabled: boolean;
  isToday?: boolean;
  /** The colour name of the day's number. */
  color?: string;
  /** Where the tip sits: over the day, or at the edge of the screen. */
  toolTipPos?: 'center' | 'start' | 'end';
  toolTipMsg?: string;
  hasToolTip?: boolean;
  /** The role of a chosen day, above its number. */
  topDesc?: string;
  /** The lunar day or the holiday, below the number. */
  bottomDesc?: string;
  /** The colour name of `bottomDesc`. */
  descColor?: string;
  lunarInfo?: LunarInfo;
  /** A public holiday or day off. */
  dayoff?: boolean;
  holidayName?: string;
  /** Only fills the first row of a month. */
  isLastMonthDay?: boolean;
  selected?: boolean;
  firstSelected?: boolean;
  lastSelected?: boolean;
  isBetweenDays?: boolean;
  /** The lowest price, in the day strip. */
  price?: number;
}

export interface MonthCalendar {
  /** YYYY-MM */
  yearMonth: string;
  /** The days of the month before that fill the first row, which starts on Sunday; then the month. */
  dayList: DayModel[];
}

export interface HolidayEntity {
  /** Begins with YYYY-MM-DD. */
  Date: string;
  Name?: string;
}

/** What a calendar is opened for. */
export interface CalendarOptions {
  forType?: FlightHotelTrainType;
  tripType?: TripType;
  /** The current first date, YYYY-MM-DD. */
  beginDate?: string;
  /** The current second date of a range; for trains the last day that may be chosen. */
  endDate?: string;
  /** The first day for a return or check-out; empty means today. */
  goArrivalTime?: string;
  /** A range of two days. */
  isMulti?: boolean;
  isCanSelectYesterday?: boolean;
  /** Past days, too. */
  isEnableSelectAllDate?: boolean;
  title?: string;
  /** What a tap on a disabled day says. */
  disabledSelectDateReason?: string;
}
