// Makes this month and the next beside the app's own thread, for whoever wants them. Nobody does yet.
import dayjs, { type Dayjs } from 'dayjs';
import type { DayModel, MonthCalendar } from './day-model';
import { dayRecord, monthDays } from './day-record';

const near = ['今天', '明天', '后天'];
const names = {
  today: near[0]!,
  weekday: (dayOfWeek: number) => `周${'日一二三四五六'[dayOfWeek]}`,
};

function dayOf(date: Dayjs): DayModel {
  const day = dayRecord(date, names);
  return {
    ...day,
    dayNameDesc: near[date.diff(dayjs().startOf('day'), 'day')] ?? day.dayOfWeekName,
  };
}

function monthOf(date: Dayjs): MonthCalendar & { disabled: boolean } {
  const dayList = monthDays(date.year(), date.month() + 1, dayOf);
  return { dayList, disabled: false, yearMonth: date.format('YYYY-MM') };
}

addEventListener('message', () => postMessage([dayjs(), dayjs().add(1, 'month')].map(monthOf)));
