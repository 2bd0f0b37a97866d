import type { RentalAddress, RentalPosition } from './rental-car.records';

const nowhere: RentalPosition = {
  ...{ PickupLng: '', PickupLat: '', PickupAddress: '' },
  ...{ ReturnLng: '', ReturnLat: '', ReturnAddress: '' },
};

/** For which end of the rental an address is chosen. */
export interface ChosenEnd {
  readonly isPickUp: boolean;
  /** The car is returned elsewhere; else the place of its return follows that of the pick-up. */
  readonly isReturnedElsewhere: boolean;
}

/** The places of a rental with one of them chosen anew. */
export function withAddress(
  held: RentalPosition = nowhere,
  { name, location: { lng, lat } }: RentalAddress,
  { isPickUp, isReturnedElsewhere }: ChosenEnd,
): RentalPosition {
  return {
    ...held,
    ...(isPickUp && { PickupLng: lng, PickupLat: lat, PickupAddress: name }),
    ...(!(isPickUp && isReturnedElsewhere) && {
      ReturnLng: lng,
      ReturnLat: lat,
      ReturnAddress: name,
    }),
  };
}
