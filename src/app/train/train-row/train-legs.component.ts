import { Component, input } from '@angular/core';
import type { SearchedTrain } from '~/train/model/train-records';

/** From where to where, and when. What is put into it stands on the line between the stations. */
@Component({
  selector: 'app-train-legs',
  template: `
    <b class="ui-time">{{ train().StartShortTime }}</b>
    <i class="ui-sub">{{ duration() }}<ng-content select="[slot=stops]" /></i>
    <b class="ui-time">
      {{ train().ArrivalShortTime }}
      @if (train().AddOneDayTip) {
        <sup>{{ train().AddOneDayTip }}</sup>
      }
    </b>
    <span class="ui-sub">{{ train().FromStationName }}</span>
    <div class="ui-route"><ng-content /></div>
    <span class="ui-sub">{{ train().ToStationName }}</span>
  `,
  host: { class: 'ui-flight-legs is-wide' },
})
export class TrainLegsComponent {
  readonly train = input.required<SearchedTrain>();
  readonly duration = input('');
}
