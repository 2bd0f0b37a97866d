/*
 * Runs the flight status search for both companies and individual users, who differ only in the
 * injected profile. The route and the day live in the profile's service, and the screen reads them
 * through a signal and writes them back as whole new models. A search by number opens the details
 * screen, a search by route opens the list, and both first add to a history kept in this
 * component's signals. That history therefore ends with the component.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { chevronForward, close, trashOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { typedNumber } from '~/core/member/typed-document';
import type { TrafficlineEntity } from '~/core/records/places';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { onNewDay } from '~/core/time/today';
import { cityName } from '~/flight/search/place-name';
import { SearchDayDyComponent } from '~/pickers/calendar/search-day/search-day.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PlacesRowComponent } from '~/widgets/places-row/places-row.component';
import { STATUS_PROFILE } from '../status-profile';
import { isFlightNumber, type SearchDynamicModel, withNumber, withRoute } from '../status-records';

addIcons({ chevronForward, close, trashOutline });

export const statusSearchParts = [
  BackButtonComponent,
  FormsModule,
  Ionic,
  PlacesRowComponent,
  SearchDayDyComponent,
];

/**
 * The given city is spread last, so its fields win over the defaults; both airports below leave
 * Tag as Airport and CountryCode as CN.
 */
const airport = (
  Id: string,
  Code: string,
  city: Partial<TrafficlineEntity> & { Name: string },
): TrafficlineEntity => ({
  Id,
  Code,
  CountryCode: 'CN',
  Description: '',
  Initial: '',
  IsHot: false,
  Tag: 'Airport',
  ...city,
});

/** The route that the search begins with. */
const departure = airport('9183', 'PEK', {
  AirportCityCode: 'BJS',
  CityCode: '1101',
  CityName: '北京首都',
  EnglishName: 'Beijing',
  Name: '首都国际机场',
  Nickname: '北京首都',
  Pinyin: 'Beijing-Capital',
  Sequence: 23,
});
const arrival = airport('9184', 'PVG', {
  AirportCityCode: 'SHA',
  CityCode: '3101',
  CityName: '上海',
  EnglishName: 'Shanghai',
  Name: '浦东国际机场',
  Nickname: '上海浦东',
  Pinyin: 'Shanghai',
  Sequence: 22,
});

/** Looks for the status of a flight by its number, or of all flights of a route, on one day. */
@Directive()
export abstract class StatusSearchBase implements CanComponentDeactivate {
  /**
   * Must stay above service and searchDynamicModel, because field initialisers run in order and
   * these read it.
   */
  protected readonly profile = inject(STATUS_PROFILE);
  private readonly service = this.profile.service;
  /**
   * Shared by the number search and the route search, so both pass through one runner.
   */
  private readonly searching = new SingleRun();

  /**
   * Which of the two forms shows; onDelAll uses it to pick the history to empty.
   */
  protected readonly flightno = signal<'flightno' | 'strip'>('flightno');
  protected readonly fliNumber = signal('');
  protected readonly isSwapingCity = signal(false);
  /** Flight numbers searched on this screen, the newest first. */
  protected readonly histroyList = signal<readonly string[]>([]);
  /** Routes searched on this screen. */
  protected readonly airportList = signal<readonly SearchDynamicModel[]>([]);

  /**
   * requireSync makes toSignal throw unless the source emits at once on subscription; in return
   * the signal never starts as undefined.
   */
  protected readonly searchDynamicModel = toSignal(this.service.getSearchDynamicModelSource(), {
    requireSync: true,
  });
  protected readonly departureCity = computed(() =>
    cityName(this.searchDynamicModel().fromCity, false),
  );
  protected readonly arriveCity = computed(() => cityName(this.searchDynamicModel().toCity, false));

  /**
   * Each new search screen resets the route to PEK and PVG, while the spread keeps the model's
   * other fields, such as its date.
   */
  constructor() {
    const model = this.service.getSearchDynamicModel();
    this.service.setSearchDynamicModelSource({ ...model, fromCity: departure, toCity: arrival });
    void this.service.renewDate();
    // Renews the date again when the day changes while the screen stays open.
    onNewDay(() => void this.service.renewDate());
  }

  canDeactivate(): boolean {
    // While the service shows its city page, leaving is refused and the service is asked to put
    // that page away instead.
    if (!this.service.isShowingPage) return true;
    void this.service.onSelectCity({ isShowPage: false, isFrom: false });
    return false;
  }

  protected async onSelecDyDate(): Promise<void> {
    // A calendar that returns nothing becomes an empty list, so day is undefined and the date
    // stays.
    const [day] = (await this.service.openCalendar(false)) ?? [];
    if (day) await this.service.chooseDate(day.date);
  }

  protected async onSelectCity(isFrom: boolean): Promise<void> {
    const choice = await this.service.onSelectCity({
      isDomestic: true,
      isShowAirports: true,
      isFrom,
      isShowPage: true,
      isShowSegs: false,
      isShowHotCity: false,
    });
    // No choice, or a place that is not domestic, leaves the route untouched.
    if (!choice?.isDomestic) return;
    // The model is read after the wait, so changes made to it while the city page was open are
    // kept.
    this.service.setSearchDynamicModelSource({
      ...this.service.getSearchDynamicModel(),
      [isFrom ? 'fromCity' : 'toCity']: choice.city,
    });
  }

  protected onSwapCity(): void {
    // Further taps are ignored for 240 ms, until the timer lowers the flag again.
    if (this.isSwapingCity()) return;
    this.isSwapingCity.set(true);
    this.service.onSwapsCity();
    setTimeout(() => this.isSwapingCity.set(false), 240);
  }

  protected async searchFlight(): Promise<void> {
    await this.searching.run(() => this.searchNumber());
  }

  protected async queryFlight(): Promise<void> {
    // The route is recorded before the list opens, so it stays in the history even if opening
    // fails.
    this.airportList.update((routes) => withRoute(routes, this.searchDynamicModel()));
    await this.searching.run(() => this.profile.open('list'));
  }

  protected onSelectFromToCity(route: SearchDynamicModel): void {
    this.service.onHisCity(route);
  }

  protected forgetNumber(number: string): void {
    this.histroyList.update((numbers) => numbers.filter((one) => one !== number));
  }

  protected forgetRoute(route: SearchDynamicModel): void {
    // Compares by identity, so the caller must pass the very object held in airportList, not a
    // copy.
    this.airportList.update((routes) => routes.filter((one) => one !== route));
  }

  /** Empties the history of the form that shows. */
  protected async onDelAll(): Promise<void> {
    if (!(await CoreHelper.alert('你确定要全部删除吗', true, '确定', '取消'))) return;
    if (this.flightno() === 'flightno') this.histroyList.set([]);
    else this.airportList.set([]);
  }

  private async searchNumber(): Promise<void> {
    const flightNo = typedNumber(this.fliNumber());
    // The field is emptied before the checks, so a refused number has to be typed again.
    this.fliNumber.set('');
    if (!flightNo) {
      await CoreHelper.alert('请输入正确的输入条件');
    } else if (!isFlightNumber(flightNo)) {
      // For example, CA12345 ends here because at most four digits may follow the first two
      // characters.
      await CoreHelper.alert('航班号不正确请输入正确的航班号');
    } else {
      this.histroyList.update((numbers) => withNumber(numbers, flightNo));
      // This Date is the model's day as text and hides the global Date within the block.
      const { Date } = this.searchDynamicModel();
      await this.profile.open('details', { flightNo, Date });
    }
  }
}
