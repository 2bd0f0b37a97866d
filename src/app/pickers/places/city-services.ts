import { Injectable } from '@angular/core';
import { PlacePickerService } from './place-picker.service';

/** Airports and cities for corporate flights and the flight status. */
@Injectable({ providedIn: 'root' })
export class FlightCityService extends PlacePickerService {}

/** Railway stations for corporate trains. */
@Injectable({ providedIn: 'root' })
export class TmcTrainCityService extends PlacePickerService {}

/** Hotel cities for corporate hotels. */
@Injectable({ providedIn: 'root' })
export class TmcHotelCityService extends PlacePickerService {}

/** Airports and cities for individual users. */
@Injectable({ providedIn: 'root' })
export class PublicFlightCityService extends PlacePickerService {}

/** Hotel cities for individual users. */
@Injectable({ providedIn: 'root' })
export class PublicHotelCityService extends PlacePickerService {}

/** Railway stations for individual users. */
@Injectable({ providedIn: 'root' })
export class PublicTrainCityService extends PlacePickerService {}
