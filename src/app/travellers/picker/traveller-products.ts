import { inject, Injectable, Injector } from '@angular/core';
import type { Observable } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { InterFlightPassengerBookInfo } from '~/flight/model/inter-flight-search-model';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { PassengerBookInfo as TrainPassenger } from '~/train/model/passenger-book-info';

/** A traveller before the product's service gives him an `id`. */
export type NewTraveller = Pick<TravellerEntry, 'passenger' | 'credential' | 'isNotWhitelist'>;

/** The travellers of a product's booking, as its service keeps them. */
export interface TravellerList {
  getBookInfos(): readonly TravellerEntry[];
  getBookInfoSource(): Observable<readonly TravellerEntry[]>;
  /** Who is there already changes his document. */
  add(traveller: NewTraveller): void;
  /** The whole traveller, with what is chosen for him. */
  remove(entry: TravellerEntry): unknown;
}

interface ProductRow {
  readonly most: number;
  readonly fullTip: () => string;
  /** Missing while the product cannot be booked. */
  readonly list?: (injector: Injector) => Promise<TravellerList>;
}

export interface TravellerProduct extends ProductRow {
  readonly travellers: TravellerList;
}

const { Flight, InternationalFlight, Train, Hotel, HotelInternational } = FlightHotelTrainType;

/** Each product enters itself here. */
const products: Partial<Record<FlightHotelTrainType, ProductRow>> = {
  [Flight]: {
    most: 9,
    fullTip: LanguageHelper.Flight.getCannotBookMorePassengerTip,
    list: async (injector) => {
      const { TmcFlightService } = await import('~/flight/tmc-flight.service');
      const service = injector.get(TmcFlightService);
      return {
        getBookInfos: () => service.getBookInfos(),
        getBookInfoSource: () => service.getBookInfoSource(),
        add: (traveller) => service.addPassengerBookInfo(traveller),
        remove: (entry) => service.removePassengerBookInfo(entry as PassengerBookInfo, true),
      };
    },
  },
  [InternationalFlight]: {
    most: 9,
    fullTip: LanguageHelper.Flight.getCannotBookMorePassengerTip,
    list: async (injector) => {
      const { InternationalFlightService } =
        await import('~/flight/international/international-flight.service');
      const service = injector.get(InternationalFlightService);
      return {
        getBookInfos: () => service.getBookInfos(),
        getBookInfoSource: () => service.getBookInfoSource(),
        add: (traveller) => service.addPassengerBookInfo(traveller),
        remove: (entry) => service.removeBookInfo(entry as InterFlightPassengerBookInfo, true),
      };
    },
  },
  [Train]: {
    most: 5,
    fullTip: LanguageHelper.Train.getCannotBookMorePassengerTip,
    list: async (injector) => {
      const { TmcTrainService } = await import('~/train/tmc-train.service');
      const service = injector.get(TmcTrainService);
      return {
        getBookInfos: () => service.getBookInfos(),
        getBookInfoSource: () => service.getBookInfoSource(),
        add: (traveller) => service.addBookInfo(traveller),
        remove: (entry) => service.removeBookInfo(entry as TrainPassenger, true),
      };
    },
  },
  [Hotel]: {
    most: 3,
    fullTip: LanguageHelper.Hotel.getCannotBookMorePassengerTip,
    list: async (injector) => {
      const { TmcHotelService } = await import('~/hotel/tmc-hotel.service');
      const service = injector.get(TmcHotelService);
      return {
        getBookInfos: () => service.getBookInfos(),
        getBookInfoSource: () => service.getBookInfoSource(),
        add: (traveller) => service.addBookInfo(traveller),
        remove: (entry) => service.removeBookInfo(entry as HotelEntry, true),
      };
    },
  },
  [HotelInternational]: {
    most: 1,
    fullTip: LanguageHelper.Hotel.getCannotBookMoreHotelPassengerTip,
    list: async (injector) => {
      const { InternationalHotelService } =
        await import('~/international-hotel/international-hotel.service');
      const service = injector.get(InternationalHotelService);
      return {
        getBookInfos: () => service.getBookInfos(),
        getBookInfoSource: () => service.getBookInfoSource(),
        add: (traveller) => service.addBookInfo(traveller),
        remove: (entry) => service.removeBookInfo(entry, true),
      };
    },
  },
};

/** The travellers of every product under the same few names. */
@Injectable({ providedIn: 'root' })
export class ProductTravellers {
  private readonly injector = inject(Injector);

  async get(forType: FlightHotelTrainType): Promise<TravellerProduct> {
    const product = products[forType];
    if (!product?.list) throw new Error('该产品暂不能选择旅客');
    return { ...product, travellers: await product.list(this.injector) };
  }
}
