import { Injectable } from '@angular/core';
import type { TravelUrlInfo } from '~/core/records/travel-form';

export interface TravelFormChoice {
  travelItems: TravelUrlInfo[];
  /** Infinity: no limit. */
  maxSelectCount: number;
  tip: string;
}

/** Opens the modal in which the user picks a travel form and its travellers. */
@Injectable({ providedIn: 'root' })
export class TravelFormChooser {
  /** The chosen forms, their travellers flagged `isSelected`; nothing when the user goes back. */
  readonly choose: (choice: TravelFormChoice) => Promise<TravelUrlInfo[] | undefined> = () =>
    Promise.reject(new Error('选择申请单功能尚未开放'));
}
