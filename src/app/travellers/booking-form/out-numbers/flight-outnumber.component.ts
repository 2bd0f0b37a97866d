import { booleanAttribute, Component, input, output } from '@angular/core';
import type { OutNumberChoice, TmcOutNumberInfo } from '~/travellers/booking-form/combind-info';

/** The company's numbers in the form of a flight booking. */
@Component({ selector: 'app-flight-outnumber', template: '' })
export class FlightOutnumberComponent {
  readonly tmcOutNumberInfos = input<readonly TmcOutNumberInfo[]>([]);
  /** A ticket is being changed: the numbers stay. */
  readonly isExchange = input(false, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly isShowGroupedInfo = input(false, { transform: booleanAttribute });
  /** A number was chosen. */
  readonly tmcOutNumber = output<OutNumberChoice>();
}
