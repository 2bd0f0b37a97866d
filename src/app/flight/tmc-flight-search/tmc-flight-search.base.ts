import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { ThemeService } from '~/core/storage/theme.service';
import { InternationalFlightService } from '~/flight/international/international-flight.service';
import { FlightVoyageType, InterFlightSearchModel } from '~/flight/model/inter-flight-search-model';
import { FlightSearchBase } from '~/flight/search/flight-search.base';
import { flightOf, SearchRules, withoutReturnFlights } from '~/flight/search/flight-search.rules';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { FormOfSearch } from '~/travellers/travel-form/form-of-search';
import { TravelStandard } from '~/travellers/travel-standard';

export type FlightKind = 'domestic' | 'international';

/** Flights between places of the mainland are domestic ones. */
const isWithinMainland = ({ voyageType, trips: [trip] }: InterFlightSearchModel): boolean =>
  voyageType !== FlightVoyageType.MultiCity &&
  [trip?.fromCity, trip?.toCity].every((place) => place?.CountryCode?.toLowerCase() === 'cn');

const noRight = '您没有预订权限';

/** The search of company users: for themselves, for colleagues, or for customers. */
@Directive()
export abstract class TmcFlightSearchPageBase extends FlightSearchBase {
  protected readonly service = inject(TmcFlightService);
  protected readonly tmcService = inject(TmcService);
  protected readonly hrService = inject(HrService);
  private readonly interFlightService = inject(InternationalFlightService);
  private readonly travelStandard = inject(TravelStandard);
  private readonly formOfSearch = inject(FormOfSearch);

  protected readonly path = 'tmc-flight-search';
  protected get rules(): SearchRules {
    return {
      asksBeforeLeaving: true,
      resetsReturnLeg: true,
      opensLockedCalendar: false,
      dropsReturnEntry: true,
      checksChosenReturn: true,
    };
  }

  protected readonly themeMode = toSignal(inject(ThemeService).getModeSource());
  /** The user books only for himself; nothing while that is not known. */
  protected readonly isSelf = signal<boolean | undefined>(undefined);
  protected readonly isCanAddPassengers = toSignal(this.service.isCanAddPassengers$, {
    initialValue: true,
  });
  protected readonly selectedPassengers = toSignal(this.service.getBookInfoSource(), {
    requireSync: true,
  });
  protected readonly selectedInterPassengers = toSignal(
    this.interFlightService.getBookInfoSource(),
    { requireSync: true },
  );
  protected readonly domestic = signal<FlightKind>('domestic');
  protected readonly isDomestic = computed(() => this.domestic() === 'domestic');
  private readonly searching = new SingleRun();

  constructor() {
    super();
    entered((query, why) => {
      // Who comes back from the list has given up what he was choosing there.
      this.service.endReselection();
      if (this.rules.resetsReturnLeg) this.resetReturnLeg();
      void this.service.renewDate();
      if (why !== 'returned') void this.open(query, why === 'created');
      else void this.showTravellers(); // a travel form chosen meanwhile settles who they are
    });
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.chooseFirstKind();
  }

  protected async onToggleDomestic(kind: FlightKind): Promise<void> {
    const right = kind === 'domestic' ? 'flight' : 'international-flight';
    if (await this.hasRight(right, '对不起！贵司暂未开通此入口')) this.domestic.set(kind);
  }

  protected segmentChanged(value: unknown): void {
    this.onRoundTrip(value === 'single');
  }

  /** Flights chosen for the other kind of trip do not fit this one. */
  protected onRoundTrip(isSingle: boolean): void {
    const bookInfos = this.service.getBookInfos();
    if (isSingle && this.isSelf() && this.rules.dropsReturnEntry && bookInfos.length > 1) {
      this.service.setBookInfosSource(bookInfos.slice(0, -1));
    }
    this.service.clearSelectedBookInfos();
    this.change({ isRoundTrip: !isSingle });
  }

  protected async onSelectPassenger(isDomestic = true): Promise<void> {
    this.leave();
    const { Flight, InternationalFlight } = FlightHotelTrainType;
    await CoreHelper.open('tmc-select-passenger', {
      forType: isDomestic ? Flight : InternationalFlight,
    });
  }

  protected async onShowStandardDesc(): Promise<void> {
    await this.travelStandard.show(({ FlightDescription, InternationalFlightDescription }) => {
      const text = this.isDomestic() ? FlightDescription : InternationalFlightDescription;
      return FlightDescription && text ? text.split(',') : undefined;
    });
  }

  /** Tapped twice, it still searches once. */
  protected async searchFlight(isDomestic = true): Promise<void> {
    try {
      await this.searching.run(() => (isDomestic ? this.search() : this.searchInterFlight()));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  protected openCalendar(leg: TripType) {
    return this.service.openCalendar(false, leg);
  }

  protected async giveUpFlights(): Promise<boolean> {
    const isChosen = this.service.getBookInfos().some(({ bookInfo }) => bookInfo);
    if (!isChosen || !this.rules.asksBeforeLeaving) return true;
    const isSure = await CoreHelper.alert(
      '是否放弃所选航班信息？',
      true,
      LanguageHelper.getConfirmTip(),
      LanguageHelper.getCancelTip(),
    );
    if (isSure) this.service.clearSelectedBookInfos();
    return !!isSure;
  }

  /** Who travels is clear; false when the user has still to say so. */
  protected checkTravellers(): Promise<boolean> {
    return this.formOfSearch.isClear(this.service);
  }

  /** Says what may be done with the travellers of the booking. */
  protected async initTravellers(): Promise<void> {
    this.service.setIsShowReselectDelActionSource(true);
    this.service.setIsCanAddPassengerSource(await this.service.checkIfCanPassenger());
  }

  /** The travel form that travellers of the booking come from. */
  protected travelFormId(): string | undefined {
    return this.service
      .getBookInfos()
      .map(({ passenger }) => passenger.travelFormId)
      .find(Boolean);
  }

  private async open(query: Params, isNew: boolean): Promise<void> {
    this.isleave.set(false);
    this.isCanleave.set(false);
    const hasPlaces = !!this.travelFormId() && !!this.service.getSearchFlightModel().fromCity;
    await this.showTravellers();
    await this.initPlaces(query, isNew && !hasPlaces);
  }

  /** When it cannot be told who may travel, the list asks again and says why. */
  private async showTravellers(): Promise<void> {
    try {
      this.isSelf.set(await this.hrService.isSelfBookType());
      await this.initTravellers();
    } catch (failure) {
      console.error(failure);
    }
  }

  /** The search is for the outbound flight; a return flight chosen for the old one is void. */
  private resetReturnLeg(): void {
    const { tripType, isExchange } = this.service.getSearchFlightModel();
    if (isExchange || tripType !== TripType.returnTrip) return;
    this.service.backToOutbound();
    this.service.setBookInfosSource(withoutReturnFlights(this.service.getBookInfos()));
  }

  private async chooseFirstKind(): Promise<void> {
    // When it cannot be told, the search asks again and says why.
    const hasFlights = await this.tmcService.hasBookRight('flight').catch(() => true);
    if (!hasFlights) this.domestic.set('international');
  }

  private async search(): Promise<void> {
    const isHere = stillHere();
    if (!(await this.hasRight('flight', noRight)) || !(await this.checkTravellers())) return;
    if (!isHere()) return;
    const bookInfos = this.service.getBookInfos();
    const model = await this.settled(bookInfos);
    if (!model) return;
    // Who has chosen his own outbound flight goes on with the leg that he was at.
    const isUnderWay = this.isSelf() && flightOf(bookInfos, TripType.departureTrip);
    this.service.setSearchFlightModelSource({
      ...model,
      ...(!isUnderWay && { tripType: TripType.departureTrip }),
    });
    this.service.setBookInfosSource(withoutReturnFlights(bookInfos));
    await CoreHelper.go('tmc-flight-list');
  }

  private async searchInterFlight(): Promise<void> {
    if (!(await this.hasRight('international-flight', noRight))) return;
    if (isWithinMainland(this.interFlightService.getSearchModel())) {
      return void CoreHelper.toast('出发地和目的地不可全为大陆地区', 1500);
    }
    await CoreHelper.alert('该产品暂未开放');
  }

  private async hasRight(
    right: 'flight' | 'international-flight',
    refusal: string,
  ): Promise<boolean> {
    const hasRight = await this.tmcService.hasBookRight(right);
    if (!hasRight) void CoreHelper.alert(refusal);
    return hasRight;
  }
}
