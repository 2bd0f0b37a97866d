import { booleanAttribute, Component, computed, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { TravelUrlInfo } from '~/core/records/travel-form';

addIcons({ checkmarkCircle });

const applicant = '发起人:';

/** A travel form, or another number of the company's, to choose from. */
@Component({
  selector: 'app-travel-form-card',
  imports: [Ionic],
  templateUrl: './travel-form-card.component.html',
  host: { class: 'ui-card' },
  styles: `
    dl {
      font-size: var(--app-text-m);
    }
  `,
})
export class TravelFormCardComponent {
  readonly form = input.required<TravelUrlInfo>();
  /** It is a travel form, not a number of another kind. */
  readonly isTravelForm = input(false, { transform: booleanAttribute });

  protected readonly trips = computed(() => {
    const { Trips = [] } = this.form();
    return Trips.at(-1)?.includes(applicant) ? Trips.slice(0, -2) : Trips;
  });
  protected readonly applicant = computed(() => {
    const last = this.form().Trips?.at(-1);
    return last?.includes(applicant) ? last.replace(applicant, '') : '';
  });
}
