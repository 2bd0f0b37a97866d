import { Component, computed, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { TrafficlineEntity } from '~/core/records/places';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import type { ChangeRules } from '~/train/rules/search-rules';
import { PlacesRowComponent } from '~/widgets/places-row/places-row.component';

const buttons = { cn: '查询车票', en: 'Search', qlv: '查 询' };

/** Stations, day and button of a train search. The screen puts the day in, marked by `day`. */
@Component({
  selector: 'app-train-search-card',
  imports: [Ionic, PlacesRowComponent],
  host: { class: 'ui-card ui-search' },
  template: `
    @if (rules().tip; as tip) {
      <p class="is-locked">{{ tip }}</p>
    }
    <app-places-row
      [from]="name(search().fromCity)"
      [to]="name(search().toCity)"
      [fromDisabled]="!rules().from"
      [toDisabled]="!rules().to"
      [swapDisabled]="!rules().swap"
      (pick)="place.emit($event)"
      (swap)="swap.emit()"
    />
    <div class="ui-dates">
      <button [disabled]="!rules().day" (click)="chooseDay.emit()">
        <ng-content select="[day]" />
      </button>
    </div>
    <ng-content />
    <ion-button expand="block" (click)="start.emit()">{{ button() }}</ion-button>
    <ng-content select="[below]" />
  `,
})
export class TrainSearchCardComponent {
  readonly search = input.required<SearchTrainModel>();
  readonly rules = input.required<ChangeRules>();
  readonly look = input<'cn' | 'en' | 'qlv'>('cn');
  /** The departure (true) or the arrival is to be chosen. */
  readonly place = output<boolean>();
  readonly swap = output<void>();
  readonly chooseDay = output<void>();
  readonly start = output<void>();

  protected readonly button = computed(() => buttons[this.look()]);

  /** Short names; only the Chinese look has another one for stations without. */
  protected name(station: TrafficlineEntity | undefined): string {
    return station?.Nickname || (this.look() === 'cn' && station?.Name) || '';
  }
}
