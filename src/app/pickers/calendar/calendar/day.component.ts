/*
 * Draws one calendar day as a button and hands its DayModel back on a click or Enter. The abstract
 * directive holds the input, the output, the host bindings and the computed texts, and the three
 * components inherit all of it and add only a template and styles. The computed values follow the
 * dayModel signal, so a parent must bind a new object to change a day: altering the old one in
 * place refreshes none of them. Disabled days emit as well, so the listener has to check `enabled`
 * itself, as RentalDaysComponent does.
 */
import { Component, computed, Directive, input, output } from '@angular/core';
import type { DayModel } from '../day-model';

/** A day of a calendar. Disabled days can be tapped, too: the calendar says why not. */
@Directive({
  host: {
    role: 'button',
    '[attr.tabindex]': 'dayModel().enabled ? 0 : null',
    '[attr.aria-disabled]': '!dayModel().enabled',
    '[attr.aria-label]': 'name()',
    '[attr.aria-pressed]': '!!dayModel().selected',
    '[class]': 'classes()',
    '(click)': 'daySelected.emit(dayModel())',
    '(keydown.enter)': 'daySelected.emit(dayModel())',
  },
})
export abstract class CalendarDayBase {
  readonly dayModel = input.required<DayModel>();
  readonly daySelected = output<DayModel>();

  protected readonly number = computed(() => {
    const day = this.dayModel();
    return day.isToday ? day.displayName : day.day;
  });

  /** Such as "12月28日 周一 出发": the number alone is read without its month. */
  protected readonly name = computed(() => {
    const day = this.dayModel();
    // A lunar day is not read out: bottomDesc joins the name only when it is coloured as a
    // holiday.
    const holiday = day.descColor === 'danger' ? day.bottomDesc : '';
    const parts = [this.dateName(day.date), day.dayOfWeekName, day.topDesc, holiday];
    // Undefined and empty parts drop out, so a plain day gives its date and weekday without stray
    // spaces.
    return [...parts, day.dayoff ? '休' : ''].filter(Boolean).join(' ');
  });

  protected dateName(date: string): string {
    // Number drops the leading zero: 2027-05-08 becomes 5月8日.
    const [, month, day] = date.split('-').map(Number);
    return `${month}月${day}日`;
  }

  protected readonly classes = computed(() => {
    const day = this.dayModel();
    // Saturday (6) and Sunday (0) both leave no remainder by 6, so Sunday carries `weekend` and
    // `sunday` together.
    return {
      selected: day.selected,
      active: day.selected,
      today: day.isToday,
      weekend: day.dayOfWeek % 6 === 0,
      sunday: day.dayOfWeek === 0,
      'between-selected-days': day.isBetweenDays,
      'first-selected-day': day.firstSelected,
      'last-selected-day': day.lastSelected,
      'last-month-day': day.isLastMonthDay,
      'not-enabled': !day.enabled,
    };
  });
}

const face = `
  @if (dayModel().hasToolTip) {
    <span class="tip">{{ dayModel().toolTipMsg }}</span>
  }
  <small>{{ dayModel().topDesc }}</small>
  <b>{{ number() }}</b>
  <small [class.fest]="dayModel().descColor === 'danger'">{{ dayModel().bottomDesc }}</small>
  @if (dayModel().dayoff) {
    <em>休</em>
  }
`;

@Component({ selector: 'app-day', template: face, styleUrl: './day.component.css' })
export class DayComponent extends CalendarDayBase {}

/** In the paler colours of the product's own style. */
@Component({
  selector: 'app-day_qlv',
  template: face,
  styleUrls: ['./day.component.css', './day-qlv.component.css'],
})
export class DayQlvComponent extends CalendarDayBase {}

/** For English users: the number alone, red on a day off. */
@Component({
  selector: 'app-day-en',
  template: `
    @if (dayModel().hasToolTip) {
      <span class="tip">{{ dayModel().toolTipMsg }}</span>
    }
    <small></small>
    <b [class.fest]="dayModel().dayoff">{{ number() }}</b>
  `,
  styleUrl: './day.component.css',
})
export class DayEnComponent extends CalendarDayBase {
  protected override dateName(date: string): string {
    return date;
  }
}
