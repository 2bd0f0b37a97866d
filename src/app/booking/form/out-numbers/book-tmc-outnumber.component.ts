import { Component, input } from '@angular/core';
import type { TravelType } from '~/core/company/travel-forms';
import { OutNumbersField, outNumbersImports } from './out-numbers-field';

/** The company's numbers in the forms of hotel and train bookings. */
@Component({
  selector: 'app-book-tmc-outnumber',
  imports: outNumbersImports,
  templateUrl: './out-numbers-field.html',
})
export class BookTmcOutnumberComponent extends OutNumbersField {
  readonly travelType = input.required<TravelType>();

  protected readonly product = this.travelType;
}
