import { Component, inject, input, OnInit } from '@angular/core';
import { TmcService } from '~/core/company/tmc.service';
import type { TravelType } from '~/core/company/travel-forms';
import { OutNumbersField, outNumbersImports } from './out-numbers-field';

/** The company's numbers in the forms of hotel and train bookings. */
@Component({
  selector: 'app-book-tmc-outnumber',
  imports: outNumbersImports,
  templateUrl: './out-numbers-field.html',
})
export class BookTmcOutnumberComponent extends OutNumbersField implements OnInit {
  private readonly forms = inject(TmcService);

  readonly travelType = input.required<TravelType>();

  protected readonly product = this.travelType;

  /** The travel form that the app was started with counts before all others. */
  ngOnInit(): void {
    const TravelNumber = this.forms.getTravelFormNumberFromQueryParamers();
    const field = this.tmcOutNumberInfos().find((one) => one.isTravelNumber);
    if (TravelNumber && field && field.value !== TravelNumber) this.take(field, { TravelNumber });
  }
}
