import {
  afterNextRender,
  afterRenderEffect,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { daysBetween } from '~/core/helper/dates';
import { scrollToMiddle } from '~/widgets/scroll-to-middle';
import { CalendarService } from '../calendar.service';
import type { DayModel } from '../day-model';

/**
 * The row of days around the searched one, above a list of flights or trains. Without a `day` it shows
 * today until the list sends one by `setSelectedDaysSource`.
 */
@Directive()
export abstract class DaysCalendarBase {
  private readonly calendarService = inject(CalendarService);

  /** The caption of the calendar button. */
  readonly langOpt = input<{ readonly calendar: string }>({ calendar: '日历' });
  readonly disabled = input(false);
  /** The first day that may be tapped, YYYY-MM-DD. */
  readonly beginDate = input('');
  /** The end of the days that may be tapped, YYYY-MM-DD; empty for none. */
  readonly endDate = input('');
  /** Whether that end may itself be tapped ("upTo") or not ("before"). */
  readonly bound = input<'before' | 'upTo'>('before');
  /** The searched day, YYYY-MM-DD, where several rows stand side by side. */
  readonly day = input('');
  readonly itemSelected = output<DayModel>();
  readonly calenderClick = output<void>();

  /** The days that the list has sent. */
  private readonly sent = signal<readonly DayModel[]>([]);
  private readonly run = linkedSignal(() => {
    const [first] = this.sent();
    if (this.day() || !first) return this.around(this.day() || this.calendarService.getNowDate());
    return this.around(first.date, this.sent().find(({ selected }) => selected)?.date);
  });

  protected readonly days = computed(() => {
    const end = this.endDate();
    const isOpen = ({ date, enabled }: DayModel) =>
      end ? date < end || (this.bound() === 'upTo' && date === end) : enabled;
    const begin = this.beginDate();
    return this.run().map((day) => ({ ...day, enabled: day.date >= begin && isOpen(day) }));
  });

  protected readonly placeholders = Array(8);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  constructor() {
    this.calendarService
      .getSelectedDaysSource()
      .pipe(takeUntilDestroyed())
      .subscribe((days) => this.sent.set([...days]));
    afterRenderEffect(() => {
      this.days();
      this.showChosen();
    });
    // The row of a list that comes into use is still growing.
    const size = new ResizeObserver(() => this.showChosen());
    afterNextRender(() => size.observe(this.row().nativeElement));
    inject(DestroyRef).onDestroy(() => size.disconnect());
  }

  protected onDaySelected(day: DayModel): void {
    if (this.disabled() || !day.enabled) return;
    this.run.update((days) => days.map((each) => ({ ...each, selected: each.date === day.date })));
    this.itemSelected.emit({ ...day, selected: true });
  }

  protected onCalendar(): void {
    if (!this.disabled()) this.calenderClick.emit();
  }

  private showChosen(): void {
    const row = this.row().nativeElement;
    const chosen = row.querySelector('.active');
    if (chosen) scrollToMiddle(row, chosen);
  }

  /** The days from today, or a week before the date, to as many after its week. */
  private around(date: string, chosen = date): DayModel[] {
    const before = Math.min(7, daysBetween(this.calendarService.getNowDate(), date));
    return Array.from({ length: Math.max(0, 7 + 2 * before) }, (_, i) => {
      const day = this.calendarService.getAddDaysDayModel(i - before, date);
      const selected = day.date === date || day.date === chosen;
      return { ...day, selected, topDesc: day.dayNameDesc };
    });
  }
}
