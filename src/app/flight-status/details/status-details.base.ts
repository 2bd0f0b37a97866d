import { computed, Directive, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { entered } from '~/core/screen/entered';
import { onAppReturn } from '~/core/time/today';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { STATUS_PROFILE } from '../status-profile';
import { type FlightDynamicDetail, type StatusCard, toCard } from '../status-records';

addIcons({ chevronForward });

export const statusDetailsParts = [BackButtonComponent, Ionic, RefresherComponent];

/** The legs that fly under one number on the day of the search. */
@Directive()
export abstract class StatusDetailsBase {
  private readonly profile = inject(STATUS_PROFILE);

  protected readonly flightNo = signal('');
  protected readonly date = signal('');
  protected readonly legs = new SearchedList<string, FlightDynamicDetail>({
    load: async (flightNo) =>
      (await this.profile.service.getFlightDynamicDetails(this.date(), flightNo)) ?? [],
  });
  protected readonly cards = computed(() => this.legs.items().map(toCard));

  constructor() {
    entered(({ flightNo = '', Date }, why) => {
      if (why === 'returned') return;
      this.date.set(Date || this.profile.service.getSearchDynamicModel().Date || '');
      this.flightNo.set(flightNo.toUpperCase());
      if (flightNo) void this.legs.load(this.flightNo());
      else this.legs.clear();
    });
    onAppReturn(() => void this.legs.renew());
  }

  protected refresh(event: RefresherCustomEvent): void {
    void this.legs.retry();
    void event.target.complete();
  }

  protected onSelectFlight({ PlanTakeoffTime, PlanArrivalTime }: StatusCard): void {
    void this.profile.open('info', {
      flightNum: this.flightNo(),
      startTime: PlanTakeoffTime,
      endTime: PlanArrivalTime,
      Date: this.date(),
    });
  }
}
