import { inject, Injectable } from '@angular/core';
import { Overlays } from '~/core/overlays';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { AddPassengerTravelformNumberComponent } from './add-passenger-travelform-number/add-passenger-travelform-number.component';

export interface TravelFormChoice {
  travelItems: TravelUrlInfo[];
  /** Infinity: no limit. */
  maxSelectCount: number;
  tip: string;
}

/** Opens the modal in which the user picks a travel form and its travellers. */
@Injectable({ providedIn: 'root' })
export class TravelFormChooser {
  private readonly overlays = inject(Overlays);

  /** The chosen form, its travellers flagged `isSelected`; nothing when the user goes back. */
  choose({ travelItems, maxSelectCount }: TravelFormChoice): Promise<TravelUrlInfo[] | undefined> {
    return this.overlays.modal(AddPassengerTravelformNumberComponent, {
      travelItems,
      maxSelectCount,
    });
  }
}
