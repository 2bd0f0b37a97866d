import { booleanAttribute, Component, input, signal } from '@angular/core';
import type { TravelType } from '~/core/company/travel-forms';
import type { TmcOutNumberInfo } from '~/booking/form/combind-info';
import { OutNumbersField, outNumbersImports } from './out-numbers-field';

/** The company's numbers in the form of a flight booking. */
@Component({
  selector: 'app-flight-outnumber',
  imports: outNumbersImports,
  templateUrl: './out-numbers-field.html',
})
export class FlightOutnumberComponent extends OutNumbersField {
  /** All numbers stay as they are. */
  readonly isDisabled = input(false, { transform: booleanAttribute });

  protected readonly product = signal<TravelType>('Flight');

  protected override canChoose(field: TmcOutNumberInfo): boolean {
    return !this.isDisabled() && super.canChoose(field);
  }
}
