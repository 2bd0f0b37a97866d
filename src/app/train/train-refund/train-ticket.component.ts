/*
 * Draws one ticket from three inputs: the train gives stations and times, the passenger the name
 * and document number, and the optional order its number. Clock times and the weekday come from
 * the calendar service, while the day line is recomputed whenever the train changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { isNoDate } from '~/core/helper/dates';
import type { OrderEntity } from '~/core/records/orders';
import type { StaffEntity } from '~/core/records/people';
import type { TrainEntity } from '~/core/records/trains';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** One ticket of a train order. */
@Component({
  selector: 'app-train-ticket',
  template: `
    @if (order()?.Id; as id) {
      <p>
        <b>订单编号:{{ id }}</b>
      </p>
    }
    <div class="ui-flight-legs">
      <b class="ui-time">{{ time(train().StartTime) }}</b>
      <i class="ui-sub">{{ train().TrainCode }}</i>
      <b class="ui-time">{{ time(train().ArrivalTime) }}</b>
      <span class="ui-sub">{{ train().FromStationName }}</span>
      <div class="ui-route"></div>
      <span class="ui-sub">{{ train().ToStationName }}</span>
    </div>
    <p class="ui-sub">发车时间：{{ day() }}</p>
    <p class="ui-sub">
      <b class="notranslate">{{ passenger().Name }}: </b>{{ passenger().HideCredentialsNumber }}
    </p>
  `,
  styles: `
    p {
      margin: var(--app-space-8) 0;
    }
  `,
})
export class TrainTicketComponent {
  readonly train = input.required<TrainEntity>();
  readonly passenger = input.required<StaffEntity>();
  readonly order = input<OrderEntity>();

  private readonly calendarService = inject(CalendarService);

  protected readonly day = computed(() => {
    const { StartTime } = this.train();
    // Must come before the day model is built: the `!` below relies on it, and a ticket without a
    // date shows an empty text.
    if (isNoDate(StartTime)) return '';
    const { date, dayOfWeekName } = this.calendarService.generateDayModelByDate(StartTime!);
    // The parts stay text, so a month of `05` keeps its zero.
    const [year, month, day] = date.split('-');
    return `${year}年${month}月${day} ${dayOfWeekName}`;
  });

  /**
   * The default covers only an undefined time, which is passed on as an empty text.
   */
  protected time(text = ''): string {
    return this.calendarService.getHHmm(text);
  }
}
