import { computed, Directive, inject, input, linkedSignal } from '@angular/core';
import { CalendarService } from '../calendar.service';
import type { DayModel } from '../day-model';

export interface SearchDayTexts {
  readonly checkin?: string;
  readonly checkout?: string;
  readonly night?: string;
  readonly isShowDayDesc?: boolean;
}

type Day = DayModel | string | null | undefined;

const texts = { checkin: '入住', checkout: '离店', night: '晚', isShowDayDesc: true };

/** Shows a chosen date on a search screen, which handles its taps. */
@Directive({ host: { '[class.disabled]': 'disabled()' } })
export abstract class SearchDayBase {
  private readonly calendarService = inject(CalendarService);

  /** A day, or its text. While it is empty, the former one stays. */
  readonly day = input<Day>();
  /** Only greys it. */
  readonly disabled = input(false);
  readonly isCheckIn = input(false);
  readonly isCheckOut = input(false);
  readonly langOpt = input(texts, {
    transform: (given: SearchDayTexts): Required<SearchDayTexts> => ({ ...texts, ...given }),
  });

  protected readonly shown = linkedSignal<Day, DayModel | undefined>({
    source: this.day,
    computation: (day, former) => {
      if (!day) return former?.value;
      return typeof day === 'string' ? this.calendarService.generateDayModelByDate(day) : day;
    },
  });
  /** Today, tomorrow, the day after tomorrow, else the weekday. */
  protected readonly description = computed(() => {
    const day = this.shown();
    return day ? this.calendarService.getDescOfDate(day) : '';
  });
  protected readonly isStay = computed(() => this.isCheckIn() || this.isCheckOut());
}
