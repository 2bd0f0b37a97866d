import { Directive, inject } from '@angular/core';
import type { Params } from '@angular/router';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import type { TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { PublicFlightService } from '~/flight/public-flight.service';
import { FlightSearchBase } from '~/flight/search/flight-search.base';
import type { SearchRules } from '~/flight/search/flight-search.rules';

/** The search of individual users, for domestic flights. */
@Directive()
export abstract class PublicFlightSearchPageBase extends FlightSearchBase {
  protected readonly service = inject(PublicFlightService);
  private readonly hrService = inject(HrService);
  private readonly searching = new SingleRun();

  /** Both flights of a round trip can be chosen on one list. */
  protected readonly offersRoundTrips: boolean = true;
  protected readonly path = 'public-flight-search';
  protected readonly rules: SearchRules = {
    asksBeforeLeaving: false,
    resetsReturnLeg: false,
    opensLockedCalendar: false,
    dropsReturnEntry: false,
    checksChosenReturn: false,
  };

  constructor() {
    super();
    entered((query, why) => {
      // The change of a ticket never leads here: two quick presses of back have left it unasked.
      if (this.service.getSearchFlightModel().isExchange) this.service.removeAllBookInfos();
      void this.service.renewDate();
      if (why !== 'returned') void this.open(query, why === 'created');
    });
  }

  /** Flights chosen for the other kind of trip do not fit this one. */
  protected onRoundTrip(isSingle: boolean): void {
    this.service.clearSelectedBookInfos();
    this.change({ isRoundTrip: !isSingle });
  }

  /** Tapped twice, it still searches once. */
  protected async searchFlight(): Promise<void> {
    await this.searching.run(() => this.search());
  }

  protected openCalendar(tripType: TripType) {
    return this.service.openCalendar(this.searchFlightModel().isRoundTrip, tripType);
  }

  protected async giveUpFlights(): Promise<boolean> {
    if (this.service.legs().length) this.service.removeAllBookInfos();
    return true;
  }

  private async open(query: Params, isNew: boolean): Promise<void> {
    this.isleave.set(false);
    this.isCanleave.set(false);
    await this.initPlaces(query, isNew);
  }

  private async search(): Promise<void> {
    // Only who chooses the return flight of his own trip is bound to the outbound one.
    const isBound = this.disabled() && (await this.hrService.isSelfBookType());
    const model = await this.settled(isBound ? this.service.legs() : []);
    if (!model) return;
    this.service.setSearchFlightModelSource(model);
    const isBothWays = this.offersRoundTrips && model.isRoundTrip && !model.isLocked;
    await CoreHelper.open(isBothWays ? 'public-flight-roundtrip-list' : 'public-flight-list');
  }
}
