import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HrService } from '~/core/company/hr.service';
import { Company } from '~/core/company/company';
import { stayMoved } from '~/hotel/rules/stay-lapse';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { onNewDay } from '~/core/time/today';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { FormOfSearch } from '~/travellers/travel-form/form-of-search';
import { TravelStandard } from '~/travellers/travel-standard';
import { longStay, OverHotelComponent } from '~/widgets/over-hotel/over-hotel.component';
import { nightsOf } from '../rules/stay';
import { HotelSearchPageBase } from '../search/hotel-search-page.base';
import { TmcHotelService } from '../tmc-hotel.service';

const noRight = '您没有预订权限';

/** The search of company users, for hotels at home and abroad. */
@Directive()
export abstract class TmcHotelSearchBase extends HotelSearchPageBase<TmcHotelService> {
  protected readonly internationalHotelService = inject(InternationalHotelService);
  private readonly hrService = inject(HrService);
  private readonly company = inject(Company);
  private readonly travelStandard = inject(TravelStandard);
  private readonly formOfSearch = inject(FormOfSearch);
  private readonly overlays = inject(Overlays);

  protected readonly isDomestic = signal(true);
  /** The user books only for himself. */
  protected readonly isSelf = signal(false);
  protected readonly canAddPassengers = toSignal(this.service.isCanAddPassengers$, {
    initialValue: false,
  });
  protected readonly selectedPassengers = toSignal(this.service.getBookInfoSource(), {
    requireSync: true,
  });
  protected readonly selectedBookInfosNumber = computed(
    () => this.selectedPassengers().filter(({ bookInfo }) => bookInfo).length,
  );
  protected readonly interHotelSearchCondition = toSignal(
    this.internationalHotelService.getSearchConditionSource(),
    { requireSync: true },
  );
  private readonly fromRoute = signal('');

  constructor() {
    super();
    entered(({ fromRoute }, why) => {
      this.internationalHotelService.renewStay();
      this.fromRoute.set(fromRoute ?? '');
      void this.arrive().catch(console.error);
      if (why !== 'created') return;
      void this.chooseFirstKind();
      this.hrService.tellWithoutNumber();
    });
    onNewDay(() => this.internationalHotelService.renewStay());
  }

  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }

  /** Who comes from a booked flight goes home: behind him lies a finished order. */
  protected readonly backFn = computed(() =>
    this.fromRoute().toLowerCase() === 'bookflight' ? () => CoreHelper.goRoot('') : undefined,
  );

  protected async onToggleDomestic(isDomestic: boolean): Promise<void> {
    if (await this.hasRight(isDomestic)) this.isDomestic.set(isDomestic);
    else void CoreHelper.alert(noRight);
  }

  protected onSelectInterDate(isCheckIn: boolean): void {
    const tripType = isCheckIn ? TripType.checkIn : TripType.checkOut;
    void this.internationalHotelService.openCalendar(tripType);
  }

  protected onSelectInterCity(): void {
    void CoreHelper.open('tmc-international-hotel-select-city');
  }

  protected onSelectNationality(): void {
    void CoreHelper.open('tmc-international-hotel-select-nationality');
  }

  protected onAddAdultAndChildren(): void {
    void CoreHelper.open('tmc-international-hotel-room-count-children');
  }

  protected onSelectPassenger(): void {
    const { Hotel, HotelInternational } = FlightHotelTrainType;
    const forType = this.isDomestic() ? Hotel : HotelInternational;
    void CoreHelper.open('tmc-select-passenger', { forType });
  }

  protected onShowSelectedBookInfos(): void {
    void CoreHelper.open('tmc-hotel-book');
  }

  protected onShowStandardDesc(): void {
    void this.travelStandard.show(({ HotelDescription = '' }) =>
      HotelDescription.split('。').filter((line) => line.trim()),
    );
  }

  protected async locate(): Promise<void> {
    await this.service.getMyPosition(true);
  }

  /** Says whether travellers may be added to the booking. */
  protected async initTravellers(): Promise<void> {
    this.service.setIsCanAddPassengerSource(await this.service.checkIfCanAddPassenger());
  }

  /** Who travels is clear; false when the user has still to say so. */
  protected checkTravellers(): Promise<boolean> {
    return this.formOfSearch.isClear(this.service);
  }

  protected async search(): Promise<void> {
    const isHere = stillHere();
    const isDomestic = this.isDomestic();
    if (!(await this.hasRight(isDomestic))) return void CoreHelper.alert(noRight);
    if (!(await this.checkTravellers()) || !isHere()) return;
    // The trip of a travel form may be under way, or over.
    const isMoved = (isDomestic ? this.service : this.internationalHotelService).renewStay();
    if (isMoved) return void CoreHelper.alert(stayMoved);
    if (this.isLongStay()) {
      return void this.overlays.popover(OverHotelComponent, {}, { translucent: true });
    }
    if (isDomestic) {
      this.service.startSearch();
      await CoreHelper.open('tmc-hotel-list');
    } else {
      this.internationalHotelService.takeFromForm(this.service.getBookInfos());
      const condition = this.internationalHotelService.getSearchCondition();
      this.internationalHotelService.setSearchConditionSource({ ...condition, searchText: null });
      await CoreHelper.open('tmc-international-hotel-list');
    }
  }

  /** Such a stay is not booked here, but by telephone. */
  protected isLongStay(): boolean {
    const stay = this.isDomestic() ? this.searchHotelModel() : this.interHotelSearchCondition();
    return nightsOf(stay) >= longStay;
  }

  private async arrive(): Promise<void> {
    this.isSelf.set(await this.hrService.isSelfBookType());
    await this.initTravellers();
  }

  private hasRight(isDomestic: boolean): Promise<boolean> {
    return this.company.hasBookRight(isDomestic ? 'hotel' : 'international-hotel');
  }

  private async chooseFirstKind(): Promise<void> {
    // When it cannot be told, the search asks again and says why.
    if (!(await this.hasRight(true).catch(() => true))) this.isDomestic.set(false);
  }
}
