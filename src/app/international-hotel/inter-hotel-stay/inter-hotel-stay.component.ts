import { Component, computed, input, output } from '@angular/core';
import { nightsOf } from '~/hotel/rules/stay';
import { StayDaysComponent } from '~/pickers/calendar/search-day/stay-days.component';
import type { InterHotelSearchCondition } from '../model/inter-hotel-search-condition';

export interface InterStayTexts {
  readonly destination: string;
  readonly nationality: string;
  readonly occupancy: string;
  readonly adults: string;
  readonly children: string;
  readonly checkin: string;
  readonly checkout: string;
  readonly nights: (nights: number) => string;
}

export const interStayTexts: InterStayTexts = {
  destination: '目的地',
  nationality: '国籍',
  occupancy: '入住人数',
  adults: '成人',
  children: '儿童',
  checkin: '入住',
  checkout: '离店',
  nights: (nights) => `共${nights}晚`,
};

export const interStayTextsEn: InterStayTexts = {
  destination: 'Destination',
  nationality: 'Nationality',
  occupancy: 'Occupancy',
  adults: 'Adult',
  children: 'Children',
  checkin: ' CheckIn',
  checkout: ' Checkout',
  nights: (nights) => `${nights}Night`,
};

/** Days, destination, nationality and guests of a search abroad. The screen around it does what they ask for. */
@Component({
  selector: 'app-inter-hotel-stay',
  imports: [StayDaysComponent],
  template: `
    <app-stay-days
      [checkInDate]="condition().checkInDate"
      [checkOutDate]="condition().checkOutDate"
      [nights]="nights()"
      [look]="look()"
      [langOpt]="langOpt()"
      (day)="day.emit($event)"
    />
    <div class="ui-target">
      <button (click)="city.emit()">
        {{ langOpt().destination }}
        <b [class.notranslate]="condition().destinationCity.EnglishName">
          {{ condition().destinationCity.Name }}
          <small>{{ condition().destinationCity.Country?.Name }}</small>
        </b>
        {{ cityEnglish() }}
      </button>
    </div>
    <div class="ui-target">
      <button (click)="nationality.emit()">
        {{ langOpt().nationality }}
        <b [class.notranslate]="condition().country.EnglishName">{{ condition().country.Name }}</b>
        {{ condition().country.EnglishName }}
      </button>
    </div>
    <div class="ui-target">
      <button (click)="guests.emit()">
        {{ langOpt().occupancy }}
        <b>
          {{ condition().adultCount }}{{ langOpt().adults }}{{ condition().children.length
          }}{{ langOpt().children }}
        </b>
      </button>
    </div>
  `,
  styles: `
    small {
      color: var(--ion-color-medium);
      font-size: var(--app-text-m);
      font-weight: 400;
    }
  `,
})
export class InterHotelStayComponent {
  readonly condition = input.required<InterHotelSearchCondition>();
  /** "full" shows the whole dates. */
  readonly look = input<'df' | 'full'>('df');
  readonly langOpt = input(interStayTexts);
  /** The day of check-in (true) or check-out is to be changed. */
  readonly day = output<boolean>();
  readonly city = output<void>();
  readonly nationality = output<void>();
  readonly guests = output<void>();

  protected readonly nights = computed(() => {
    const nights = nightsOf(this.condition());
    return nights ? this.langOpt().nights(nights) : '';
  });
  protected readonly cityEnglish = computed(() => {
    const { EnglishName = '', Country } = this.condition().destinationCity;
    const country = Country?.EnglishName ?? '';
    return EnglishName && country ? `${EnglishName}(${country})` : EnglishName || country;
  });
}
