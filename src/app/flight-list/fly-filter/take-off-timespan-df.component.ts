import { Component, computed, model } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import { changeFilter } from '~/flight/rules/flight-filter';

/** From hour to hour. */
const spans = ['6,9', '9,12', '12,15', '15,18', '18,21', '21,24'];

const hour = (text = '') => `${text.padStart(2, '0')}:00`;

/** The part of the day in which the flights take off. */
@Component({
  selector: 'app-take-off-timespan-df',
  imports: [Ionic],
  template: `
    <ion-radio-group [value]="selectItem()" (ionChange)="choose($event.detail.value)">
      <ion-item lines="none">
        <ion-radio value="unlimit" justify="space-between">不限</ion-radio>
      </ion-item>
      @for (row of rows; track row.span) {
        <ion-item lines="none">
          <ion-radio [value]="row.span" justify="space-between">
            <span class="ui-num">{{ row.label }}</span>
          </ion-radio>
        </ion-item>
      }
    </ion-radio-group>
  `,
})
export class TakeOffTimespanDfComponent {
  readonly filterCondition = model.required<FlightFilterCondition>();

  protected readonly rows = spans.map((span) => ({
    span,
    label: span.split(',').map(hour).join('-'),
  }));
  protected readonly selectItem = computed(() => {
    const { lower, upper } = this.filterCondition().takeOffTimeSpan;
    return lower > 0 || upper < 24 ? `${lower},${upper}` : 'unlimit';
  });

  onReset(): void {
    this.choose('unlimit');
  }

  protected choose(span: string): void {
    const [lower, upper] = span === 'unlimit' ? [0, 24] : span.split(',').map(Number);
    this.filterCondition.update((condition) =>
      changeFilter(condition, { takeOffTimeSpan: { lower: lower!, upper: upper! } }),
    );
  }
}
