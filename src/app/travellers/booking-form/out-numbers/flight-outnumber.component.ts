import { Component, signal } from '@angular/core';
import type { TravelType } from '~/core/company/travel-forms';
import { OutNumbersField, outNumbersImports } from './out-numbers-field';

/** The company's numbers in the form of a flight booking. */
@Component({
  selector: 'app-flight-outnumber',
  imports: outNumbersImports,
  templateUrl: './out-numbers-field.html',
})
export class FlightOutnumberComponent extends OutNumbersField {
  protected readonly product = signal<TravelType>('Flight');
}
