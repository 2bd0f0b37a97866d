import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { FlightPolicy } from '~/flight/model/flight-records';
import { CabinLook, cabinView } from './cabin-view';

addIcons({ chevronForward });

/** One fare of a flight, in the colour of the traveller's policy; nothing for a row without fare. */
@Component({
  selector: 'app-cabin-row',
  imports: [AmountPipe, Ionic],
  templateUrl: './cabin-row.component.html',
  styleUrl: './cabin-row.component.css',
})
export class CabinRowComponent {
  readonly row = input.required<FlightPolicy>();
  readonly look = input<CabinLook>('default');
  /** A ticket is being changed. */
  readonly isExchange = input(false, { transform: booleanAttribute });
  readonly isAgent = input(false, { transform: booleanAttribute });
  /** What the traveller's policy adds to fares that break it. */
  readonly illegalTip = input('');
  /** And to fares within it. */
  readonly legalTip = input('');

  /** The fare is wanted. */
  readonly book = output();
  /** Its rules are. */
  readonly rules = output();

  protected readonly view = computed(() => {
    const { Cabin } = this.row();
    return (
      Cabin &&
      cabinView(this.row(), Cabin, {
        look: this.look(),
        isExchange: this.isExchange(),
        isAgent: this.isAgent(),
        illegalTip: this.illegalTip(),
        legalTip: this.legalTip(),
      })
    );
  });
}
