import type { TrafficlineEntity } from '~/core/records/places';
import type { AddressTip, AmapPoint } from '~/platform/map/amap.service';

/** An address that a car can be picked up at. */
export interface RentalAddress extends AddressTip {
  location: AmapPoint;
}

type Degrees = number | string;

/** Where the car is picked up and returned. A place is empty as a whole, or not at all. */
export interface RentalPosition {
  PickupLng: Degrees;
  PickupLat: Degrees;
  PickupAddress: string;
  ReturnLng: Degrees;
  ReturnLat: Degrees;
  ReturnAddress: string;
}

/** The search for a rental car. */
export interface SearchRentalCarModel {
  /** YYYY-MM-DD */
  pickUpCarDate?: string;
  returnCarDate?: string;
  /** HH:mm */
  pickUpCarTime?: string;
  returnCarTime?: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  FromCode?: string;
  ToCode?: string;
  /** The city stands for one airport, not for all of its airports. */
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
  /** The chosen car. */
  vehicleDetails?: { VehicleId: string; PickupStoreId: string; ReturnStoreId: string };
  myPosition?: RentalPosition;
}
