import { Component, input } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { Removals, TravellerEntry } from '~/travellers/traveller-entry';

/** Chooses the travellers of a flight booking, in a modal. */
@Component({
  selector: 'app-select-flight-passenger',
  template: '<p class="ui-pad">暂不能添加旅客</p>',
})
export class SelectFlightPassengerComponent {
  readonly isOpenPageAsModal = input(false);
  readonly forType = input<FlightHotelTrainType>();
  readonly bookInfos$ = input<Observable<readonly TravellerEntry[]>>();
  readonly removeitem = input<Removals>();
}
