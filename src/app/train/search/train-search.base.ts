import { computed, Directive } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { dayMoved } from '~/booking/moved-day';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate, linkedDate } from '~/core/helper/dates';
import { SingleRun } from '~/core/load/single-run';
import { TripType } from '~/core/records/enums';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { onNewDay } from '~/core/time/today';
import type { TrainBookingBase } from '~/train/booking/train-booking.base';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import { changeRules } from '~/train/rules/search-rules';

/**
 * The train search of companies and individual users. The screen shows what the booking holds and
 * writes the user's choices back into it. The change of a ticket begins here, too.
 */
@Directive()
export abstract class TrainSearchBase<S extends TrainBookingBase = TrainBookingBase> {
  protected readonly service: S = this.injectService();
  protected readonly search = toSignal(this.service.getSearchTrainModelSource(), {
    requireSync: true,
  });
  protected readonly bookInfos = toSignal(this.service.getBookInfoSource(), { requireSync: true });
  /** On the last day of a limited change the calendar stays closed. */
  protected readonly isDayFixedOnLastDay: boolean = true;
  protected readonly rules = computed(() =>
    changeRules(this.search(), this.changing(), getAddDaysDate(0), {
      isDayFixedOnLastDay: this.isDayFixedOnLastDay,
    }),
  );
  private readonly searching = new SingleRun();

  constructor() {
    entered((query, why) => {
      if (why !== 'returned') void this.open(query, why === 'created');
      else void this.service.renewDate();
    });
    onNewDay(() => void this.service.renewDate());
  }

  protected abstract injectService(): S;

  async canDeactivate({ nextState }: Pick<Leaving, 'nextState'>): Promise<boolean> {
    if (this.service.isShowingPage) {
      void this.service.onSelectCity({ isShow: false });
      return false;
    }
    return this.service.mayLeaveFor(nextState.url);
  }

  protected onSelectCity(isFrom: boolean): void {
    void this.service.onSelectCity({ isFrom });
  }

  protected onSwapCity(): void {
    this.service.onSwapCity();
  }

  protected async onSelecDate(): Promise<void> {
    if (!this.rules().day) return;
    const Date = await this.service.openCalendar(this.rules());
    if (Date) this.change({ Date });
  }

  /** Tapped twice, it still searches once. */
  protected async searchTrain(): Promise<void> {
    try {
      await this.searching.run(() => this.start());
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /** Who travels is clear; false when the user has still to say so. */
  protected abstract checkTravellers(): Promise<boolean>;

  /** The screen is opened, perhaps by a link. */
  protected async open(query: Params, isNew: boolean): Promise<void> {
    if (isNew && !(await this.service.resumeChange(query['ticketId']))) return;
    const linked = await this.linkedSearch(query);
    if (linked || isNew) this.change({ Date: await this.service.firstDate(), ...linked });
  }

  protected changing(): PassengerBookInfo | undefined {
    return this.bookInfos().find(({ exchangeInfo }) => exchangeInfo);
  }

  private change(change: Partial<SearchTrainModel>): void {
    this.service.setSearchTrainModelSource({ ...this.service.getSearchTrainModel(), ...change });
  }

  /** Stations and date of a link that names them all; a ticket's change keeps what it has. */
  private async linkedSearch(query: Params): Promise<Partial<SearchTrainModel> | undefined> {
    const { FromCityCode, ToCityCode, StartDate } = query;
    if (!FromCityCode || !ToCityCode || !StartDate || this.search().isExchange) return undefined;
    const stations = await this.service.getStationsAsync().catch(() => []);
    const fromCity = stations.find(({ CityCode }) => CityCode === FromCityCode);
    const toCity = stations.find(({ CityCode }) => CityCode === ToCityCode);
    const date = linkedDate(StartDate, { mayBePast: true });
    return fromCity && toCity && { fromCity, toCity, ...(date && { Date: date }) };
  }

  private async start(): Promise<void> {
    const isHere = stillHere();
    if (!(await this.checkTravellers()) || !isHere()) return;
    if (await this.service.renewDate()) return void CoreHelper.alert(dayMoved);
    if (!this.service.getSearchTrainModel().FromStation) await this.service.initSearchTrainModel();
    const model = this.service.getSearchTrainModel();
    if (model.FromStation === model.ToStation) {
      return void CoreHelper.alert('出发地和目的地不能相同');
    }
    this.service.endReselection(); // a new search is for everybody
    void this.service.cacheLastations(model.fromCity, model.toCity);
    this.change({ tripType: TripType.departureTrip });
    await this.service.openList();
    void this.service.rememberDate(model.Date);
  }
}
