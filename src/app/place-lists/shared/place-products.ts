/*
 * Puts the flight, train and hotel services behind one small interface, so that a place list can
 * load, read and set places without knowing the product. A caller asks PlaceProducts for a name;
 * the matching entry imports the service on demand, takes it from the injector and wraps it in an
 * adapter. The adapters keep no state of their own: every read and write goes straight to the
 * service, so two adapters for the same service see the same choice.
 */
import { inject, Injectable, Injector } from '@angular/core';
import type { TrafficlineEntity } from '~/core/records/places';
import type { FlightSearchStore } from '~/flight/search/flight-search.store';
import type { SearchTrainModel } from '~/train/model/search-train-model';

/** The places of a product's search, as its service gives and takes them. */
export interface ProductPlaces {
  /** All places on offer; with `force` the backend is asked anew. */
  load(force: boolean): Promise<readonly TrafficlineEntity[]>;
  /** What is chosen so far: where a journey begins, or where it ends. */
  chosen(isFrom: boolean): TrafficlineEntity | undefined;
  choose(place: TrafficlineEntity, isFrom: boolean): void | Promise<void>;
}

interface FlightService {
  getDomesticAirports(force?: boolean): Promise<TrafficlineEntity[]>;
  getSearchFlightModel(): { fromCity?: TrafficlineEntity; toCity?: TrafficlineEntity };
  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void;
}

/** The next search begins with the places that were stored last. */
export const flightPlaces = (
  service: FlightService,
  store?: Pick<FlightSearchStore, 'setCity'>,
): ProductPlaces => ({
  load: (force) => service.getDomesticAirports(force),
  chosen: (isFrom) => service.getSearchFlightModel()[isFrom ? 'fromCity' : 'toCity'],
  // The service takes the city first, then the store if one was given. The returned promise waits
  // for the store, so a caller that awaits it leaves the screen only after both are done.
  choose: async (place, isFrom) => {
    service.onCitySelected(place, isFrom);
    await store?.setCity(place, isFrom);
  },
});

interface TrainService {
  getStationsAsync(): Promise<TrafficlineEntity[]>;
  getSearchTrainModel(): SearchTrainModel;
  setSearchTrainModelSource(model: SearchTrainModel): void;
}

export const trainPlaces = (service: TrainService): ProductPlaces => ({
  load: () => service.getStationsAsync(),
  chosen: (isFrom) => service.getSearchTrainModel()[isFrom ? 'fromCity' : 'toCity'],
  // Order matters in this object: the current model is spread first, so that the new pair
  // overrides it and everything else stays. With isFrom true and a place whose Code is "ABC",
  // fromCity and FromStation change together, while toCity and ToStation keep their values.
  choose: (place, isFrom) =>
    service.setSearchTrainModelSource({
      ...service.getSearchTrainModel(),
      ...(isFrom
        ? { fromCity: place, FromStation: place.Code }
        : { toCity: place, ToStation: place.Code }),
    }),
});

interface HotelService {
  getHotelCityAsync(force?: boolean): Promise<TrafficlineEntity[]>;
  getSearchHotelModel(): { destinationCity?: TrafficlineEntity };
  chooseCity(city: TrafficlineEntity): void;
}

export const hotelPlaces = (service: HotelService): ProductPlaces => ({
  load: (force) => service.getHotelCityAsync(force),
  // A hotel search has one place only, so the side is ignored here and in choose; callers may pass
  // either value.
  chosen: () => service.getSearchHotelModel().destinationCity,
  choose: (city) => service.chooseCity(city),
});

/**
 * The table below is a Record over this union, so a new name does not compile until it has an
 * entry there.
 */
export type PlaceProduct =
  'tmcFlight' | 'tmcHotel' | 'tmcTrain' | 'publicFlight' | 'publicHotel' | 'publicTrain';

/** Each product enters itself here, with its service loaded on demand. */
const products: Record<PlaceProduct, (injector: Injector) => Promise<ProductPlaces>> = {
  tmcFlight: async (injector) => {
    const { TmcFlightService } = await import('~/flight/tmc-flight.service');
    const { FlightSearchStore } = await import('~/flight/search/flight-search.store');
    return flightPlaces(injector.get(TmcFlightService), injector.get(FlightSearchStore));
  },
  publicFlight: async (injector) => {
    const { PublicFlightService } = await import('~/flight/public-flight.service');
    const { FlightSearchStore } = await import('~/flight/search/flight-search.store');
    return flightPlaces(injector.get(PublicFlightService), injector.get(FlightSearchStore));
  },
  tmcHotel: async (injector) => {
    const { TmcHotelService } = await import('~/hotel/tmc-hotel.service');
    return hotelPlaces(injector.get(TmcHotelService));
  },
  publicHotel: async (injector) => {
    const { PublicHotelService } = await import('~/hotel/public-hotel.service');
    return hotelPlaces(injector.get(PublicHotelService));
  },
  tmcTrain: async (injector) => {
    const { TmcTrainService } = await import('~/train/tmc-train.service');
    return trainPlaces(injector.get(TmcTrainService));
  },
  publicTrain: async (injector) => {
    const { PublicTrainService } = await import('~/train/public-train.service');
    return trainPlaces(injector.get(PublicTrainService));
  },
};

/** The places of every product under the same few names. */
@Injectable({ providedIn: 'root' })
export class PlaceProducts {
  /**
   * This class lives in the root injector, so the services have to be resolvable from there;
   * providers of a single component are not seen. The injector is handed on because inject() no
   * longer works after the entries' awaited imports.
   */
  private readonly injector = inject(Injector);

  get(name: PlaceProduct): Promise<ProductPlaces> {
    return products[name](this.injector);
  }
}
