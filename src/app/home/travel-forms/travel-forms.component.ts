import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { dayOf } from '~/core/helper/dates';
import type { TravelFormTag } from '~/core/company/travel-forms';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { FormBooking } from './form-booking';
import { citiesOf } from './form-trip';

/** Travel forms with their ways into the products. */
@Component({
  selector: 'app-home-travel-forms',
  imports: [IonButton, IonIcon],
  templateUrl: './travel-forms.component.html',
  styleUrl: './travel-forms.component.css',
})
export class TravelFormsComponent {
  protected readonly booking = inject(FormBooking);

  readonly forms = input.required<readonly TravelUrlInfo[]>();

  protected readonly kinds: readonly { kind: TravelFormTag; name: string; icon: string }[] = [
    { kind: 'flight', name: '机票', icon: 'airplane' },
    { kind: 'hotel', name: '酒店', icon: 'bed' },
    { kind: 'train', name: '火车票', icon: 'train' },
  ];
  protected readonly citiesOf = citiesOf;

  /** From the first day to the last, as far as they are told. */
  protected daysOf({ StartDate, EndDate }: TravelUrlInfo): string {
    const days = new Set([dayOf(StartDate), dayOf(EndDate)].filter(Boolean));
    return [...days].join(' 至 ');
  }
}
