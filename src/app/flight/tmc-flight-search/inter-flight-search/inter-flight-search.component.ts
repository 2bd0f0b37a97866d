import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { addCircleOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { InternationalFlightService } from '~/flight/international/international-flight.service';
import {
  FlightVoyageType,
  InterFlightCabinType,
  InterFlightTrip,
} from '~/flight/model/inter-flight-search-model';
import { interCityName } from '~/flight/search/place-name';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import {
  SearchDayComponent,
  SearchDayQlvComponent,
} from '~/pickers/calendar/search-day/search-day.component';
import { PlacesRowComponent } from '~/widgets/places-row/places-row.component';

addIcons({ addCircleOutline });

const maxTrips = 6;

/** Kind, legs and cabin of an international journey. */
@Component({
  selector: 'app-inter-flight-search',
  imports: [Ionic, NgTemplateOutlet, PlacesRowComponent, SearchDayComponent, SearchDayQlvComponent],
  templateUrl: './inter-flight-search.component.html',
  styleUrl: './inter-flight-search.component.css',
})
export class InterFlightSearchComponent {
  private readonly interFlightService = inject(InternationalFlightService);
  private readonly flightService = inject(TmcFlightService);

  /** A domestic return leg is being chosen. */
  readonly disabled = input(false);
  /** Shows the dates as the product's own style does. */
  readonly isQlv = input(false, { transform: booleanAttribute });

  protected readonly FlightVoyageType = FlightVoyageType;
  protected readonly cityName = interCityName;
  protected readonly model = toSignal(this.interFlightService.getSearchModelSource(), {
    requireSync: true,
  });
  protected readonly isMultiCity = computed(
    () => this.model().voyageType === FlightVoyageType.MultiCity,
  );
  /** The return leg mirrors the first one: only its date shows, beside that. */
  protected readonly trips = computed(() =>
    this.isMultiCity() ? this.model().trips : this.model().trips.slice(0, 1),
  );
  protected readonly backDate = computed(() =>
    this.model().voyageType === FlightVoyageType.GoBack ? this.model().trips[1]?.date : undefined,
  );
  protected readonly isRemovable = computed(() => this.isMultiCity() && this.trips().length > 2);
  protected readonly isExtendable = computed(
    () => this.isMultiCity() && this.trips().length < maxTrips,
  );

  protected onTripsSegmentChanged(kind: unknown): void {
    const { OneWay, GoBack, MultiCity } = FlightVoyageType;
    if (Number(kind) === OneWay) this.interFlightService.initOneWaySearModel();
    if (Number(kind) === GoBack) this.interFlightService.initGoBackSearchModel();
    if (Number(kind) === MultiCity) this.interFlightService.initMultiTripSearchModel();
  }

  protected async onSelectInterCity(isFrom: boolean, { id }: InterFlightTrip): Promise<void> {
    // Only this leg: another one may still be marked from a picker that was closed without a choice.
    this.setTrips((all) => all.map((trip) => ({ ...trip, isSelectInfo: trip.id === id })));
    const choice = await this.flightService.onSelectCity({
      isShowPage: true,
      isFrom,
      isDomestic: false,
    });
    if (choice) this.interFlightService.onCitySelected(choice.city, isFrom);
  }

  protected onSwapInterCity({ id, fromCity, toCity }: InterFlightTrip): void {
    if (!fromCity || !toCity) return;
    const swapped = { fromCity: toCity, toCity: fromCity };
    this.setTrips((all) => all.map((trip) => (trip.id === id ? { ...trip, ...swapped } : trip)));
  }

  protected async onSelectInterFlyDate(isGo: boolean, trip: InterFlightTrip): Promise<void> {
    await this.interFlightService.onSelectFlyDate(isGo, trip);
  }

  protected onAddMoreTrip(): void {
    this.interFlightService.addMoreTrip();
  }

  protected onRemoveTrip({ id }: InterFlightTrip): void {
    this.setTrips((all) => all.filter((trip) => trip.id !== id));
  }

  protected onCabinChange(value: InterFlightCabinType): void {
    const model = this.interFlightService.getSearchModel();
    this.interFlightService.setSearchModelSource({ ...model, cabin: { ...model.cabin, value } });
  }

  private setTrips(change: (trips: InterFlightTrip[]) => InterFlightTrip[]): void {
    const model = this.interFlightService.getSearchModel();
    this.interFlightService.setSearchModelSource({ ...model, trips: change(model.trips) });
  }
}
