import { computed, Directive, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { shareOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { entered } from '~/core/screen/entered';
import { onAppReturn } from '~/core/time/today';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { STATUS_PROFILE } from '../status-profile';
import {
  type FlightDynamicDetail,
  questionOf,
  queryOf,
  readStatus,
  type StatusQuestion,
} from '../status-records';

addIcons({ shareOutline });

export const statusInfoParts = [BackButtonComponent, Ionic, RefresherComponent];

/** How one flight stands, leg by leg, and what its aircraft flies before. */
@Directive()
export abstract class StatusInfoBase {
  protected readonly profile = inject(STATUS_PROFILE);
  private readonly question = signal<StatusQuestion | undefined>(undefined);

  protected readonly records = new SearchedList<StatusQuestion, FlightDynamicDetail>({
    load: (question) => this.profile.service.answer(question),
  });
  protected readonly planeNo = computed(() => this.question()?.FlightNumber ?? '');
  protected readonly status = computed(() =>
    readStatus(this.records.items(), this.question()?.by ?? 'cities'),
  );
  /** A plane that has left may land early. */
  protected readonly early = computed(() => {
    const { StatusName = '', Minute } = this.status().latest ?? {};
    return ['到达', '起飞'].includes(StatusName) && Number(Minute) > 0 ? Minute : undefined;
  });

  constructor() {
    entered((query, why) => {
      if (why === 'returned') return;
      const question = questionOf(query, this.profile.service.getSearchDynamicModel());
      this.question.set(question);
      if (question) void this.records.load(question);
      else this.records.clear();
    });
    onAppReturn(() => void this.records.renew());
  }

  protected refresh(event: RefresherCustomEvent): void {
    void this.records.retry();
    void event.target.complete();
  }

  /** The facts about the aircraft and the flight's punctuality that are known. */
  protected factsOf(leg: FlightDynamicDetail): string[] {
    const { PlaneAge, PlaneType, AverageDelay, TakeoffOntimeRate } = leg;
    return [
      PlaneAge ? `机龄:${PlaneAge}年` : '',
      PlaneType ? `机型:${PlaneType}` : '',
      AverageDelay ? `平均延误${AverageDelay}分钟` : '',
      TakeoffOntimeRate ? `航班准点率：${TakeoffOntimeRate}` : '',
    ].filter(Boolean);
  }

  protected onPreorder(flight: FlightDynamicDetail): void {
    const question = this.question();
    void this.profile.open('preorder', {
      PreviousFlightDate: flight.PreviousFlightDate?.slice(0, 10),
      PreviousFlightNumber: flight.PreviousFlightNumber,
      FlightDateTime: flight.Date?.slice(0, 10),
      FlightNumber: flight.FlightNumber,
      preDepCity: flight.PreviousFromAirport,
      preArrCity: flight.PreviousToAirport,
      // The way back from there leads to this very flight.
      origin: question && JSON.stringify(queryOf(question)),
    });
  }

  protected customPopoverOptions(): void {
    void CoreHelper.alert('未开通此功能');
  }
}
