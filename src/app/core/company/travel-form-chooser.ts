import { inject, Injectable, type InputSignal, type Type } from '@angular/core';
import { screenClass } from '~/core/helper/screen-classes';
import { Overlays } from '~/core/overlays';
import type { TravelUrlInfo } from '~/core/records/travel-form';

export interface TravelFormChoice {
  travelItems: TravelUrlInfo[];
  /** Infinity: no limit. */
  maxSelectCount: number;
  tip: string;
}

interface ChooserScreen {
  travelItems: InputSignal<TravelUrlInfo[]>;
  maxSelectCount: InputSignal<number>;
}

/** Opens the modal in which the user picks a travel form and its travellers. */
@Injectable({ providedIn: 'root' })
export class TravelFormChooser {
  private readonly overlays = inject(Overlays);

  /** The chosen form, its travellers flagged `isSelected`; nothing when the user goes back. */
  async choose({
    travelItems,
    maxSelectCount,
  }: TravelFormChoice): Promise<TravelUrlInfo[] | undefined> {
    const screen = await screenClass('AddPassengerTravelformNumberComponent');
    return this.overlays.modal(screen as Type<ChooserScreen>, { travelItems, maxSelectCount });
  }
}
