import { Component, input } from '@angular/core';
import type { Observable, Subject } from 'rxjs';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** Chooses the travellers of a flight booking, in a modal. */
@Component({
  selector: 'app-select-flight-passenger',
  template: '<p class="ui-pad">暂不能添加旅客</p>',
})
export class SelectFlightPassengerComponent {
  readonly isOpenPageAsModal = input(false);
  readonly forType = input<FlightHotelTrainType>();
  readonly bookInfos$ = input<Observable<PassengerBookInfo[]>>();
  /** Travellers that the user wants removed; the opener sees to it. */
  readonly removeitem = input<Subject<PassengerBookInfo>>();
}
