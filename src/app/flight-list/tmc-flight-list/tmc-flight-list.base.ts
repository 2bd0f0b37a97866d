import { computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Params, Router } from '@angular/router';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { BehaviorSubject, EMPTY, switchMap } from 'rxjs';
import { noVerdicts } from '~/core/company/company-rules';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { Entering } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import type { FlightSegment } from '~/flight/model/flight-records';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { FlightListBase } from '~/flight-list/flight-list.base';
import { hasPrice } from '~/flight-list/flight-texts';
import { AddTravellers } from '~/travellers/picker/add-travellers';

addIcons({ personAddOutline });

/** How the looks of the company's list differ. */
export interface FlightListLook {
  readonly titleColor?: string;
  /** Says what the rows are. */
  readonly hasCaption?: boolean;
  /** A tap between the places exchanges them. */
  readonly hasSwap?: boolean;
  /** The product's own skin: other rows, places and day changed in a panel of their own. */
  readonly isSkin?: boolean;
}

/** The flight's fares are loaded, each with its price. */
const hasFares = ({ Cabins, detailResultForVerify }: FlightSegment): boolean => {
  const fares = detailResultForVerify?.FlightFares ?? [];
  return !!Cabins && fares.length > 0 && fares.every(({ SalesPrice }) => hasPrice(SalesPrice));
};

/** The flights that a company offers its travellers, whose policies are asked before one is opened. */
@Directive()
export abstract class TmcFlightListPageBase extends FlightListBase<TmcFlightService> {
  protected abstract readonly look: FlightListLook;
  private readonly router = inject(Router);
  private readonly tmcService = inject(TmcService);
  private readonly travellers = inject(AddTravellers);

  private readonly isCanAddPassengers = toSignal(this.flightService.isCanAddPassengers$);
  /** A ticket is being changed: that of one traveller, and the rows show what it costs. */
  protected readonly isExchange = computed(() => !!this.searchFlightModel().isExchange);
  protected readonly showAddPassenger = computed(
    () => !!this.isCanAddPassengers() && !this.isExchange(),
  );
  /** Whom the flight last opened was for. */
  private readonly lastPassengerIds = signal('');
  private readonly pageUrl = signal('');
  /** Tells when prices have grown old; not while the user is busy elsewhere. */
  private readonly isWatchingAge = new BehaviorSubject(false);

  constructor() {
    super();
    this.isWatchingAge
      .pipe(
        switchMap((isOn) => (isOn ? this.flightService.getPagePopTimeoutSource() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.renewOldPrices());
  }

  protected injectService(): TmcFlightService {
    return inject(TmcFlightService);
  }

  protected override enter(query: Params, why: Entering): void {
    const isReturn = why === 'returned';
    this.pageUrl.set(this.router.url);
    // What has grown old under another screen is told at once; what is about to be loaded is not.
    if (isReturn) this.isWatchingAge.next(true);
    super.enter(query, why);
    if (!isReturn) this.isWatchingAge.next(true);
  }

  protected override isStale(): boolean {
    const isOther = this.passengerIds() !== this.lastPassengerIds();
    return isOther || this.flightService.checkIfTimeout() || super.isStale();
  }

  protected async onSelectPassenger(): Promise<void> {
    await this.opening.run(() => this.selectPassengers());
  }

  protected async goToFlightCabinsDetails(flight: FlightSegment): Promise<void> {
    try {
      await this.opening.run(() => this.open(flight));
    } catch (failure) {
      await CoreHelper.alert(failure);
    }
  }

  private async open(flight: FlightSegment): Promise<void> {
    const isSelf = await this.hrService.isSelfBookType();
    if (!isSelf && !this.bookInfos().length) {
      await CoreHelper.alert('请先添加旅客', true);
      return this.look.isSkin ? this.goToPassengers() : this.selectPassengers();
    }
    if (!(await this.mayOpen(flight))) return;
    this.isCanLeave.set(true);
    await this.flightService.addOneBookInfoToSelfBookType();
    this.flightService.currentViewtFlightSegment = flight;
    this.lastPassengerIds.set(this.passengerIds());
    this.isWatchingAge.next(false);
    await this.flightService.openStep('tmc-flight-item-cabins');
  }

  /** Tells the user why not. Agents may open sold-out flights, too. */
  private async mayOpen(flight: FlightSegment): Promise<boolean> {
    const isHere = stillHere();
    try {
      const isOnSale = (await this.checkCabinsAndPolicy(flight)) || this.tmcService.isAgent;
      const reason = flight.Cabins?.length ? noVerdicts : '该航班已无可售座位';
      if (!isOnSale && isHere()) await CoreHelper.alert(reason);
      return isOnSale && isHere();
    } catch (failure) {
      if (isHere()) await CoreHelper.alert(failure);
      // Booking asks for missing verdicts again; without fares there is nothing to book.
      return hasFares(flight) && isHere();
    }
  }

  /** Loads the flight's fares and what the travellers' policies say of them: there must be some. */
  private async checkCabinsAndPolicy(flight: FlightSegment): Promise<boolean> {
    if (!hasFares(flight)) {
      await this.flightService.initFlightSegmentCabins(flight);
      this.showLoadedFares();
    }
    if (this.searchFlightModel().isExchange) return true;
    if (!flight.Cabins?.length || !this.bookInfos().length) return !!flight.Cabins?.length;
    return (await this.flightService.initFlightSegmentCabinsPolicy(flight)).length > 0;
  }

  private async selectPassengers(): Promise<void> {
    const ids = () =>
      this.bookInfos()
        .map(({ id }) => id)
        .sort()
        .join();
    const before = ids();
    this.isWatchingAge.next(false);
    await this.travellers.open(FlightHotelTrainType.Flight);
    if (ids() !== before) void this.doRefresh();
    this.isWatchingAge.next(true);
  }

  private async goToPassengers(): Promise<void> {
    await CoreHelper.open('tmc-select-passenger', { forType: FlightHotelTrainType.Flight });
  }

  private async renewOldPrices(): Promise<void> {
    const isTold = await this.flightService.showTimeoutPop(true, this.pageUrl());
    if (isTold && this.isStale()) await this.doRefresh();
  }

  private passengerIds(): string {
    return this.bookInfos()
      .map(({ passenger }) => passenger.Id)
      .join();
  }
}
