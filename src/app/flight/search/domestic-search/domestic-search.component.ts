import { Component, inject, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { cityName } from '~/flight/search/place-name';
import {
  SearchDayComponent,
  SearchDayQlvComponent,
} from '~/pickers/calendar/search-day/search-day.component';
import { PlacesRowComponent } from '~/widgets/places-row/places-row.component';

/** Kind of trip, places and dates of a domestic search. The screen around it does what they ask for. */
@Component({
  selector: 'app-domestic-search',
  imports: [Ionic, PlacesRowComponent, SearchDayComponent, SearchDayQlvComponent],
  templateUrl: './domestic-search.component.html',
  styles: `
    /* Without tabs above it */
    :host(:first-child) {
      display: block;
      padding-top: var(--app-space-12);
    }
  `,
})
export class DomesticSearchComponent {
  readonly search = input.required<SearchFlightModel>();
  readonly look = input<'cn' | 'en' | 'qlv'>('cn');
  /** Offers the choice between one way and a round trip. */
  readonly hasKinds = input(false);
  /** The places are changing sides. */
  readonly isTurning = input(false);
  /** "single", or anything else for a round trip. */
  readonly kind = output<unknown>();
  /** The departure (true) or the arrival is to be chosen. */
  readonly place = output<boolean>();
  readonly swap = output<void>();
  /** The date of departure (true) or return is to be chosen. */
  readonly day = output<boolean>();

  protected readonly isEn = inject(LangService).isEn;
  protected readonly cityName = cityName;
}
