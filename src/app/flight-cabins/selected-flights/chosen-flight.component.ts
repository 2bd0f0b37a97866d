import { booleanAttribute, Component, computed, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { journeyTime } from '~/flight-cabins/fare-booking/journey-time';

/** A chosen flight with its fare, or what the change to it costs; its legs are the content. */
@Component({
  selector: 'app-chosen-flight',
  imports: [AmountPipe],
  template: `
    @let first = segments()[0]!;
    <div class="ui-dateline">
      @if (first.IsTransfer) {
        <span class="ui-tag ion-color-primary">中转</span>
      } @else if (!first.IsStop) {
        <span class="ui-tag ion-color-primary">直飞</span>
      }
      <span class="ui-num">{{ day() }}</span>
      <span>{{ first.FromCityName }}-{{ segments().at(-1)!.ToCityName }}</span>
      <span class="ui-sub">{{ journeyTime(segments()) }}</span>
    </div>
    <ng-content />
    <p class="amounts">
      @for (line of amounts(); track $index) {
        <span>
          {{ line.name }} <b class="ui-price"><small>￥</small>{{ line.amount | amount }}</b>
        </span>
      }
    </p>
  `,
  styleUrl: './selected-flights.css',
})
export class ChosenFlightComponent {
  readonly segments = input.required<readonly FlightSegment[]>();
  /** The date with its weekday. */
  readonly day = input('');
  readonly fare = input<FlightFare>();
  /** A ticket is being changed. */
  readonly isExchange = input(false, { transform: booleanAttribute });

  protected readonly journeyTime = journeyTime;
  protected readonly amounts = computed(() => {
    const { SalesPrice, Tax, FlightFareBasics = [] } = this.fare() ?? {};
    return this.isExchange()
      ? FlightFareBasics.flatMap(({ FlightTaxs = [] }) => FlightTaxs).map((tax) => ({
          name: tax.Name,
          amount: tax.Tax,
        }))
      : [
          { name: '机票票价', amount: SalesPrice },
          { name: '税费', amount: Tax },
        ];
  });
}
