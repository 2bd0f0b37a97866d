import { Injectable } from '@angular/core';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { TravelFormPassenger } from '~/core/records/travel-form';

/** A traveller of a travel form with what tells whom he may travel with. */
export interface TravelCodePassenger extends TravelFormPassenger {
  travelFormId?: string;
  travelNumber?: string;
  /** The part of his travel code that counts for the product. */
  travelCode?: string;
}

/** The travellers of travel forms, and who of them may travel together. */
@Injectable({ providedIn: 'root' })
export class QlvService {
  readonly getTravelFormPassengers: (
    travelFormId: string,
    forType: FlightHotelTrainType,
  ) => TravelCodePassenger[] = () => {
    throw new Error('申请单的出差人尚不能选择');
  };

  /** Chooses a traveller or lets him go; sets `isSelected` and `disabled` on every one of the list. */
  readonly onSelectCanSelectPassenger: (
    passengers: TravelCodePassenger[],
    passenger: TravelCodePassenger,
  ) => void = () => {
    throw new Error('申请单的出差人尚不能选择');
  };
}
