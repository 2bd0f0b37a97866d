import { Component, computed, input } from '@angular/core';
import { isNoDate } from '~/core/helper/dates';
import type { OrderFlightTripEntity, OrderInsuranceEntity } from '~/core/records/orders';
import { ClippedTextComponent } from '../base/clipped-text.component';

/** One insurance of a ticket; what is empty has no row. */
@Component({
  selector: 'app-insurance-en',
  imports: [ClippedTextComponent],
  template: `
    @if (insurance().StatusName) {
      <h3 class="ui-title">Insurance</h3>
    }
    <dl class="ui-kv is-wide">
      @for (row of rows(); track row[0]) {
        <dt>{{ row[0] }}</dt>
        <dd>{{ row[1] }}</dd>
      }
      @if (insurance().Detail; as detail) {
        <dt>Details</dt>
        <dd><app-clipped-text [text]="detail" /></dd>
      }
    </dl>
  `,
  styles: `
    h3 {
      margin-top: var(--app-space-12);
    }
  `,
})
export class InsuranceEnComponent {
  readonly insurance = input.required<OrderInsuranceEntity>();
  readonly trips = input.required<readonly OrderFlightTripEntity[]>();

  protected readonly rows = computed(() => {
    const insurance = this.insurance();
    const trip = this.trips().find(({ Key }) => Key === insurance.AdditionKey);
    const { TakeoffTime = '', FromCityName, ToCityName } = trip ?? {};
    const rows: [label: string, value: unknown][] = [
      ['Trip', trip && `${TakeoffTime.slice(0, 10)} ${FromCityName} --- ${ToCityName}`],
      ['Policy No.', insurance.Id],
      ['Status', insurance.StatusName],
      ['Booked', time(insurance.BookTime)?.slice(0, 19)],
      ['Valid from', time(insurance.EffectiveDate)],
      ['Valid until', time(insurance.ExpireDate)],
      ['Product', insurance.Name],
      ['Insurer’s No.', insurance.PolicyNo],
      ['Number', insurance.Number],
      ['Count', insurance.Count],
      ['Premium', insurance.Premium],
      ['Insured sum', insurance.InsuredAmount],
    ];
    return rows.filter(([, value]) => value);
  });
}

const time = (text?: string): string | undefined =>
  isNoDate(text) ? undefined : text?.replace('T', ' ');
