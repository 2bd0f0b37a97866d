import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { locateOutline, moonOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { StayDaysComponent } from '~/pickers/calendar/search-day/stay-days.component';
import type { SearchHotelModel } from '../model/search-hotel-model';
import { nightsOf } from '../rules/stay';
import { hotelSearchTexts } from './hotel-search-texts';

addIcons({ locateOutline, moonOutline });

/** Destination and days of a domestic search. The screen around it does what they ask for. */
@Component({
  selector: 'app-hotel-stay',
  imports: [Ionic, NgTemplateOutlet, StayDaysComponent],
  templateUrl: './hotel-stay.component.html',
  styles: `
    p {
      margin: 0;
      padding: var(--app-space-8) 0;
      border-bottom: 1px solid var(--ion-border-color);
    }
    ion-icon[name='moon-outline'] {
      vertical-align: -2px;
    }
  `,
})
export class HotelStayComponent {
  readonly search = input.required<SearchHotelModel>();
  /** "full" shows the days first, with their whole dates. */
  readonly look = input<'df' | 'qlv' | 'full'>('df');
  readonly langOpt = input(hotelSearchTexts);
  readonly isPositioning = input(false);
  readonly isShowPositionbtn = input(true);
  /** A word for the small hours. */
  readonly tip = input('');
  readonly city = output<void>();
  readonly position = output<void>();
  /** The day of check-in (true) or check-out is to be changed. */
  readonly day = output<boolean>();

  protected readonly place = computed(() => {
    const { myPosition, destinationCity } = this.search();
    if (this.isPositioning()) return this.langOpt().locating;
    return myPosition?.Text || destinationCity?.Name || this.langOpt().noPlace;
  });
  protected readonly nights = computed(() => {
    const nights = nightsOf(this.search());
    return nights ? this.langOpt().nights(nights) : '';
  });
}
