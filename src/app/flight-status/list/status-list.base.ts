import { computed, Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { onAppReturn } from '~/core/time/today';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { STATUS_PROFILE } from '../status-profile';
import {
  type FlightDynamicRow,
  queryOf,
  questionOf,
  type SearchDynamicModel,
  statusColors,
  toRow,
} from '../status-records';

addIcons({ chevronForward });

export const statusListParts = [BackButtonComponent, Ionic, OrComponent, RefresherComponent];

/** All flights of a route on one day, with their times and how they stand. */
@Directive()
export abstract class StatusListBase {
  private readonly profile = inject(STATUS_PROFILE);
  private readonly calendarService = inject(CalendarService);

  protected readonly searchDynamicModel = toSignal(
    this.profile.service.getSearchDynamicModelSource(),
    { requireSync: true },
  );
  protected readonly flights = new SearchedList<SearchDynamicModel, FlightDynamicRow>({
    // The two airports themselves, whatever the search says of their cities.
    load: async ({ Date, fromCity, toCity, FlightNumber }) =>
      (await this.profile.service.getFlightDynamicList({
        Date,
        FromAirport: fromCity?.Code,
        ToAirport: toCity?.Code,
        FlightNumber,
      })) ?? [],
  });
  protected readonly columns = [
    '航班',
    '计划起飞',
    '实际起飞',
    '乘机楼',
    '计划到达',
    '实际到达',
    '状态',
  ];
  protected readonly colors = statusColors;
  protected readonly rows = computed(() => this.flights.items().map(toRow));
  protected readonly weekName = computed(() => {
    const { Date } = this.searchDynamicModel();
    return Date && this.calendarService.generateDayModelByDate(Date).dayOfWeekName;
  });

  constructor() {
    const { fromCity, toCity } = this.searchDynamicModel();
    if (fromCity && toCity) this.doRefresh();
    else void this.profile.backToSearch();
    onAppReturn(() => void this.flights.renew());
  }

  protected doRefresh(event?: RefresherCustomEvent): void {
    void this.flights.load(this.searchDynamicModel());
    void event?.target.complete();
  }

  protected onFlightDetails(flightNo: string): void {
    // All that it asks for, so that a reload there shows the same flight.
    const question = questionOf({ flightNo }, this.searchDynamicModel());
    if (question) void this.profile.open('info', queryOf(question));
  }
}
