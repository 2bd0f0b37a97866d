// Makes this month and the next beside the app's own thread, for whoever wants them. Nobody does yet.
import { dayText, daysBetween, serverClock } from '~/core/helper/dates';
import type { DayModel, MonthCalendar } from './day-model';
import { dayRecord, monthDays } from './day-record';

const near = ['今天', '明天', '后天'];
const weekday = (dayOfWeek: number) => `周${'日一二三四五六'[dayOfWeek]}`;

function monthOf(first: Date, today: string): MonthCalendar & { disabled: boolean } {
  const dayOf = (date: Date): DayModel => {
    const day = dayRecord(date, { date: today, today: near[0]!, weekday });
    return { ...day, dayNameDesc: near[daysBetween(today, day.date)] ?? day.dayOfWeekName };
  };
  const dayList = monthDays(first.getFullYear(), first.getMonth() + 1, dayOf);
  return { dayList, disabled: false, yearMonth: dayText(first).slice(0, 7) };
}

addEventListener('message', () => {
  const now = serverClock();
  const months = [0, 1].map((later) => new Date(now.getFullYear(), now.getMonth() + later, 1));
  postMessage(months.map((month) => monthOf(month, dayText(now))));
});
