import { Injectable } from '@angular/core';
import type { CityPickerOptions, CityPickerResult } from './city-picker.records';
import { hotelCities, stations } from './place-kinds';
import { PlacePickerService } from './place-picker.service';

/** Airports and cities for corporate flights and the flight status. */
@Injectable({ providedIn: 'root' })
export class FlightCityService extends PlacePickerService {
  protected readonly kind = stations;
}

/** Railway stations for corporate trains. */
@Injectable({ providedIn: 'root' })
export class TmcTrainCityService extends PlacePickerService {
  protected readonly kind = stations;
}

/** Hotel cities for corporate hotels. */
@Injectable({ providedIn: 'root' })
export class TmcHotelCityService extends PlacePickerService {
  protected readonly kind = { ...hotelCities, maxListedCode: 4 };
}

/** Airports and cities for individual users. Car rental shares the history. */
@Injectable({ providedIn: 'root' })
export class PublicFlightCityService extends PlacePickerService {
  protected readonly kind = stations;
  protected override readonly historyKey = 'flight_cached_histories_cities_key';

  /** Its list names cities, not codes. */
  override onSelectCity(options: CityPickerOptions): Promise<CityPickerResult | null> {
    return super.onSelectCity({ ...options, isShow3Code: false, isShowCityName: true });
  }
}

/** Hotel cities for individual users. */
@Injectable({ providedIn: 'root' })
export class PublicHotelCityService extends PlacePickerService {
  protected readonly kind = hotelCities;
  protected override readonly historyKey = 'hotel_cached_histories_cities_key';
}

/** Railway stations for individual users. */
@Injectable({ providedIn: 'root' })
export class PublicTrainCityService extends PlacePickerService {
  protected readonly kind = stations;
}
