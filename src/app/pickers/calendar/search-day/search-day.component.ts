/*
 * Draws one chosen day in five layouts. SearchDayBase turns the day input into the shown model and
 * its description, and the templates here only arrange them, drawing no date until a first day has
 * arrived. They cut month and day out of the date by position, so it must keep the padded form
 * YYYY-MM-DD: from 2024-03-05 come 03 and 05, which a unary plus shortens to 3 and 5. Where 周 is
 * replaced, 周二 becomes 星期二, and a description without that sign passes unchanged. Two classes
 * share the selector app-search-day-comp, so a template's component should import just one of
 * them.
 */
import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { SearchDayBase } from './search-day-base';

// The template of SearchDayComponent asks for calendar-outline by name, and ion-icon looks that
// name up among the registered icons. The camelCase key also registers the hyphenated name. This
// has to happen as the module loads, before the first display renders; without it, ion-icon would
// try to load an SVG file of that name.
addIcons({ calendarOutline });

/** The day number beside its description and date. */
@Component({
  selector: 'app-search-day-comp',
  imports: [Ionic],
  template: `
    <ion-icon name="calendar-outline" aria-hidden="true" />
    @if (shown(); as day) {
      <b>{{ day.day }}</b>
      <span>
        @if (langOpt().isShowDayDesc) {
          {{ description() }}
        }
        @if (isCheckIn()) {
          {{ langOpt().checkin }}
        }
        @if (isCheckOut()) {
          {{ langOpt().checkout }}
        }
        <small>{{ day.date }}</small>
      </span>
    }
  `,
  styleUrl: './search-day.component.css',
  styles: `
    /* Two of them in a line: English words need another line, and the room of the icon. */
    :host-context(.is-full:lang(en)) {
      white-space: normal;
    }
    :host-context(.is-full:lang(en)) ion-icon {
      display: none;
    }
    @media (max-width: 359px) {
      :host-context(.is-full) ion-icon {
        display: none;
      }
    }
    small {
      white-space: nowrap;
    }
  `,
})
export class SearchDayComponent extends SearchDayBase {}

/** Month, day and weekday. */
@Component({
  selector: 'app-search-day-comp',
  template: `
    @if (shown(); as day) {
      <b>{{ +day.date.slice(5, 7) }}月{{ +day.date.slice(8) }}日</b>
      <span>{{ day.dayOfWeekName }}</span>
    }
  `,
  styleUrl: './search-day.component.css',
})
export class SearchDayWeekComponent extends SearchDayBase {}

/** Month and day; below them the description, unless it is a day of a stay. */
@Component({
  selector: 'app-search-day-comp_qlv',
  template: `
    @if (shown(); as day) {
      <b>{{ day.date.slice(5, 7) }}月{{ day.date.slice(8) }}日</b>
      @if (!isStay() && langOpt().isShowDayDesc) {
        <span>{{ description().replace('周', '星期') }}</span>
      }
    }
  `,
  styleUrl: './search-day.component.css',
})
export class SearchDayQlvComponent extends SearchDayBase {}

/** The whole date; the description below or beside it. */
@Component({
  selector: 'app-search-day-dy-comp',
  template: `
    @if (shown(); as day) {
      <b>{{ day.date.slice(0, 4) }}年{{ day.date.slice(5, 7) }}月{{ day.date.slice(8) }}日</b>
      @if (langOpt().isShowDayDesc) {
        <span>{{ description().replace('周', '星期') }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 var(--app-space-8);
    }
    :host(.disabled) * {
      color: var(--ion-color-medium);
    }
    b {
      font: 600 var(--app-text-l) / 1.4 var(--app-font-number);
    }
  `,
})
export class SearchDayDyComponent extends SearchDayBase {}

/** Month and day below the description; how stays show their days. */
@Component({
  selector: 'app-search-day-comp-df',
  template: `
    @if (shown(); as day) {
      <small
        >{{ langOpt().isShowDayDesc ? description() : '' }}{{ isCheckIn() ? langOpt().checkin : ''
        }}{{ isCheckOut() ? langOpt().checkout : '' }}</small
      >
      <b>{{ day.date.slice(5, 7) }}月{{ day.date.slice(8) }}日</b>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.disabled) * {
      color: var(--ion-color-medium);
    }
    :host-context(html:lang(en)) b {
      font-size: var(--app-text-l);
    }
  `,
})
export class SearchDayDfComponent extends SearchDayBase {}
