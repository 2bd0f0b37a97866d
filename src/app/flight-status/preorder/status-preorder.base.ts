import { computed, Directive, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { readVariables } from '~/core/helper/variables';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { STATUS_PROFILE } from '../status-profile';
import { type FlightDynamicDetail, toCard } from '../status-records';

addIcons({ chevronForward });

export const statusPreorderParts = [BackButtonComponent, Ionic];

interface Flown {
  readonly date: string;
  readonly number: string;
}

/** What an aircraft flies before the flight that the user looks at. */
@Directive()
export abstract class StatusPreorderBase {
  private readonly profile = inject(STATUS_PROFILE);
  private readonly query = signal<Params>({});

  private readonly previous = this.legs();
  private readonly followed = this.legs();

  protected readonly flights = computed(() => {
    const { preDepCity, preArrCity, PreviousFlightDate: date } = this.query();
    const present = this.followed
      .items()
      .slice(-1)
      .map((leg) => ({ leg: toCard(leg), name: '本次航班', isPrevious: false, date: '' }));
    const before = this.previous
      .items()
      .filter(
        ({ FromAirport, ToAirport }) => FromAirport === preDepCity && ToAirport === preArrCity,
      )
      .map((leg) => ({ leg: toCard(leg), name: '您查询的前序航班', isPrevious: true, date }));
    return [...present, ...before];
  });
  protected readonly failure = computed(() => this.previous.failure() || this.followed.failure());

  constructor() {
    entered((query, why) => {
      if (why === 'returned') return;
      this.query.set(query);
      this.doload();
    });
  }

  protected doload(): void {
    const { PreviousFlightNumber, PreviousFlightDate, FlightNumber, FlightDateTime } = this.query();
    if (PreviousFlightNumber)
      void this.previous.load({ date: PreviousFlightDate, number: PreviousFlightNumber });
    if (FlightNumber) void this.followed.load({ date: FlightDateTime, number: FlightNumber });
  }

  protected onSelect({ leg, isPrevious, date }: ReturnType<typeof this.flights>[number]): void {
    const { FlightNumber: flightNoN, PlanTakeoffTime: startTime, PlanArrivalTime: endTime } = leg;
    const origin = readVariables<Record<string, string>>(this.query()['origin']);
    const present = Object.keys(origin).length ? origin : { flightNo: flightNoN };
    void this.profile.open(
      'info',
      isPrevious ? { flightNoN, startTime, endTime, Date: date } : present,
    );
  }

  private legs(): SearchedList<Flown, FlightDynamicDetail> {
    return new SearchedList({
      load: async ({ date, number }) =>
        (await this.profile.service.getFlightDynamicDetails(date, number)) ?? [],
    });
  }
}
