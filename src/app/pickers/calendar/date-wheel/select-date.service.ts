import { inject, Injectable } from '@angular/core';
import { minuteText, serverClock } from '~/core/helper/dates';
import { Overlays } from '~/core/overlays';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { CalendarService } from '../calendar.service';
import type { DateTimeComponent } from '../date-time/date-time.component';
import type { DateWheelComponent } from './date-wheel.component';

export interface SelectDateOptions {
  readonly title?: string;
  /** The first is the date shown at first, YYYY-MM-DD; without it, today. */
  readonly values?: readonly string[];
  /** The smallest and the largest replace `min` and `max`. */
  readonly yearValues?: readonly (number | string)[];
  /** The first and the last year; by default a hundred years around this one. */
  readonly min?: number;
  readonly max?: number;
  /** False offers today and later days only. */
  readonly canSelectAll?: boolean;
}

/** Android refuses when there is none to hide. */
async function hideKeyboard(): Promise<void> {
  if (PluginHelper.isNativePlatform()) await PluginHelper.Keyboard.hide().catch(() => undefined);
}

/** Lets the user choose any date on three wheels. */
@Injectable({ providedIn: 'root' })
export class SelectDateService {
  private readonly calendarService = inject(CalendarService);
  private readonly overlays = inject(Overlays);

  /** YYYY-MM-DD. Never settles when the user closes the wheels: the caller's flow ends there. */
  async selectDate(options: SelectDateOptions = {}): Promise<string> {
    return (await this.chooseDate(options)) ?? new Promise<never>(() => undefined);
  }

  /** The same, for callers that go on without a date. */
  async chooseDate(options: SelectDateOptions = {}): Promise<string | undefined> {
    await hideKeyboard();
    const thisYear = new Date().getFullYear();
    const given = options.yearValues?.map(Number) ?? [];
    return this.overlays.modal<DateWheelComponent, string>(
      import('./date-wheel.component').then((file) => file.DateWheelComponent),
      {
        title: options.title,
        date: options.values?.[0] || this.calendarService.getNowDate(),
        min: given.length ? Math.min(...given) : (options.min ?? thisYear - 100),
        max: given.length ? Math.max(...given) : (options.max ?? thisYear + 100),
        canSelectAll: options.canSelectAll,
      },
      { cssClass: 'ui-sheet' },
    );
  }

  /** Whoever has none yet is not born today. */
  chooseBirthday(birthday = ''): Promise<string | undefined> {
    const max = new Date().getFullYear();
    const values = [birthday || '1990-01-01'];
    return this.chooseDate({ title: '出生日期', values, min: max - 120, max });
  }

  /** A day with its time, YYYY-MM-DD HH:mm; the present minute is shown at first. */
  async chooseTime(start = ''): Promise<string | undefined> {
    await hideKeyboard();
    return this.overlays.modal<DateTimeComponent, string>(
      import('../date-time/date-time.component').then((file) => file.DateTimeComponent),
      { start: start || minuteText(serverClock()) },
      { cssClass: 'ui-sheet' },
    );
  }
}
