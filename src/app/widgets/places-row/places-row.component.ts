import { booleanAttribute, Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { swapHorizontalOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ swapHorizontalOutline });

/** Departure and arrival of a search, and between them the button that swaps them. */
@Component({
  selector: 'app-places-row',
  imports: [Ionic],
  template: `
    <button
      class="place"
      [attr.aria-label]="labels() ? null : '出发地 ' + from()"
      [disabled]="disabled() || fromDisabled()"
      (click)="pick.emit(true)"
    >
      @if (labels()) {
        <small>出发城市</small>
      }
      {{ from() }}
    </button>
    <button
      class="swap"
      aria-label="交换"
      [class.is-turning]="isTurning()"
      [disabled]="disabled() || swapDisabled()"
      (click)="swap.emit()"
    >
      <ion-icon name="swap-horizontal-outline" aria-hidden="true" />
    </button>
    <button
      class="place"
      [attr.aria-label]="labels() ? null : '目的地 ' + to()"
      [disabled]="disabled() || toDisabled()"
      [class.is-open]="!to()"
      (click)="pick.emit(false)"
    >
      @if (labels()) {
        <small>到达城市</small>
      }
      {{ to() || '到达城市 ' }}
    </button>
  `,
  styleUrl: './places-row.component.css',
})
export class PlacesRowComponent {
  readonly from = input('');
  readonly to = input('');
  /** Says above each place which end it is. */
  readonly labels = input(false, { transform: booleanAttribute });
  /** Locks all three; the next ones lock each alone. */
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly fromDisabled = input(false);
  readonly toDisabled = input(false);
  readonly swapDisabled = input(false);
  /** The places are changing sides. */
  readonly isTurning = input(false);
  /** The departure (true) or the arrival is to be chosen. */
  readonly pick = output<boolean>();
  readonly swap = output<void>();
}
