import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { stillHere } from '~/core/screen/still-here';
import type { FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { FlightListBase } from '~/flight-list/flight-list.base';
import type { FlightOrder } from '~/flight-list/shown-flights';

/** How the looks of the individual users' list differ. */
export interface PublicListLook {
  /** The product's own skin: places and day are changed in a panel of their own. */
  readonly isSkin: boolean;
  /** A flight with a single fare is booked without a look at it. */
  readonly booksSingleFare: boolean;
}

/** The flights that an individual user chooses from, one leg at a time. */
@Directive()
export abstract class PublicFlightListBase extends FlightListBase<PublicFlightService> {
  protected abstract readonly look: PublicListLook;
  protected override readonly firstOrder: FlightOrder = { by: 'time', isAscending: true };

  protected injectService(): PublicFlightService {
    return inject(PublicFlightService);
  }

  protected async goToFlightCabinsDetails(flight: FlightSegment): Promise<void> {
    try {
      await this.opening.run(() => this.open(flight));
    } catch (failure) {
      await CoreHelper.alert(failure);
    }
  }

  private async open(flight: FlightSegment): Promise<void> {
    const isHere = stillHere();
    const hasFares = await this.flightService.hasFares(flight).catch((failure) => {
      if (isHere()) throw failure;
    });
    this.showLoadedFares();
    if (!isHere()) return;
    const [fare, ...others] = flight.Cabins ?? [];
    if (!hasFares || !fare) return void CoreHelper.alert('该航班已无可售舱位');
    this.isCanLeave.set(true);
    if (others.length || !this.look.booksSingleFare) {
      await this.flightService.openStep('public-flight-item-cabins');
    } else {
      this.flightService.takeFlight(flight, fare);
      await this.flightService.openStep('public-flight-book');
    }
  }
}
