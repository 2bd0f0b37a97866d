import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { caretDown, closeCircle, search } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { TrafficlineEntity } from '~/core/records/places';

addIcons({ caretDown, closeCircle, search });

export interface DateCityTexts {
  readonly checkin: string;
  readonly checkout: string;
  readonly placeholder: string;
}

const texts: DateCityTexts = { checkin: '住', checkout: '离', placeholder: '地名/酒店/关键字' };

/** Stay, keyword and city in the header of a hotel list: each a button, nothing is changed here. */
@Component({
  selector: 'app-date-city',
  imports: [Ionic, NgTemplateOutlet],
  template: `
    <ng-template #place>
      <button class="city" (click)="cityClick.emit()">
        {{ city()?.Name }} <ion-icon name="caret-down" aria-hidden="true" />
      </button>
    </ng-template>
    <div class="where">
      <button (click)="dateChange.emit()">
        <span
          >{{ words().checkin }}<b>{{ checkInDate().slice(5) }}</b></span
        >
        <span
          >{{ words().checkout }}<b>{{ checkOutDate().slice(5) }}</b></span
        >
      </button>
      @if (isCityInside()) {
        <ng-container [ngTemplateOutlet]="place" />
      }
      <button class="keyword" [class.is-hint]="!keywords()" (click)="searchBarClick.emit()">
        <ion-icon name="search" aria-hidden="true" />{{ keywords() || words().placeholder }}
      </button>
      @if (isClearable() && keywords()) {
        <button class="clear" aria-label="清除" (click)="keywordsClear.emit()">
          <ion-icon name="close-circle" />
        </button>
      }
    </div>
    @if (!isCityInside()) {
      <ng-container [ngTemplateOutlet]="place" />
    }
  `,
  styleUrl: './date-city.component.css',
})
export class DateCityComponent {
  readonly checkInDate = input('');
  readonly checkOutDate = input('');
  readonly city = input<TrafficlineEntity>();
  /** What was searched by; without it the field says what can be. */
  readonly keywords = input<string>();
  readonly langOpt = input<Partial<DateCityTexts>>({});
  /** It stands between days and keyword, not beside them. */
  readonly isCityInside = input(false, { transform: booleanAttribute });
  /** What was searched by can be dropped here. */
  readonly isClearable = input(false, { transform: booleanAttribute });

  readonly dateChange = output();
  readonly cityClick = output();
  readonly searchBarClick = output();
  readonly keywordsClear = output();

  protected readonly words = computed(() => ({ ...texts, ...this.langOpt() }));
}
