import { Component, input } from '@angular/core';
import type { TravelUrlInfo } from '~/core/records/travel-form';

/** Chooses a travel form and its travellers, in a modal that closes with the chosen form. */
@Component({
  selector: 'app-add-passenger-travelform-number',
  template: '<p class="ui-pad">选择申请单功能尚未开放</p>',
})
export class AddPassengerTravelformNumberComponent {
  readonly travelItems = input<TravelUrlInfo[]>([]);
  /** The most travellers; Infinity: no limit. */
  readonly maxSelectCount = input(Infinity);
}
