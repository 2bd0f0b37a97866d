import { Directive, input } from '@angular/core';
import type { FlightHotelTrainType, TripType } from '~/core/records/enums';

/** What every calendar is given: the fields of `CalendarOptions`. */
@Directive()
export abstract class CalendarBase {
  readonly forType = input<FlightHotelTrainType>();
  readonly tripType = input<TripType>();
  readonly beginDate = input('');
  readonly endDate = input('');
  readonly goArrivalTime = input('');
  readonly isMulti = input(false);
  readonly isCanSelectYesterday = input(false);
  readonly isEnableSelectAllDate = input(false);
  readonly title = input('请选择日期');
  readonly disabledSelectDateReason = input('');
}
