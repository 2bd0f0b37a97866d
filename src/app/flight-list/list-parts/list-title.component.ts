import { booleanAttribute, Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { arrowForward, caretDownOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

addIcons({ arrowForward, caretDownOutline }); // the first screen has brought the plane

/** The two places of a flight list, in its title; locked ones cannot be changed. */
@Component({
  selector: 'app-list-title',
  imports: [Ionic],
  template: `
    @if (isOne()) {
      <button (click)="open.emit()">
        {{ search().fromCity?.CityName }}
        <ion-icon class="to" name="arrow-forward" aria-label="到" />
        {{ search().toCity?.CityName }}
        @if (!search().isLocked) {
          <ion-icon name="caret-down-outline" aria-hidden="true" />
        }
      </button>
    } @else {
      <button (click)="pick.emit(true)">
        {{ search().fromCity?.CityName }}
        @if (!search().isLocked) {
          <ion-icon name="caret-down-outline" aria-hidden="true" />
        }
      </button>
      @if (hasSwap()) {
        <button
          aria-label="交换"
          [class.is-turning]="isTurning()"
          (click)="swap.emit()"
          (animationend)="turned.emit()"
        >
          <ion-icon class="swap" name="airplane" aria-hidden="true" />
        </button>
      } @else {
        <span>-</span>
      }
      <button (click)="pick.emit(false)">
        {{ search().toCity?.CityName }}
        @if (!search().isLocked) {
          <ion-icon name="caret-down-outline" aria-hidden="true" />
        }
      </button>
    }
  `,
  styles: `
    /* Long names share the room: each is cut off, none is left out. */
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
    }
    button {
      overflow: hidden;
      min-width: 44px;
      height: 44px;
      padding: 0 4px;
      color: inherit;
      font: inherit;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    ion-icon {
      font-size: var(--app-text-xs);
      opacity: 0.6;
    }
    .to,
    .swap {
      font-size: var(--app-text-l);
      opacity: 1;
      vertical-align: -3px;
    }
    .swap {
      transform: rotate(-8deg);
    }
    .is-turning .swap {
      animation: turn 200ms ease-in;
    }
    @keyframes turn {
      to {
        transform: rotate(360deg) scale(1.1);
        opacity: 0.7;
      }
    }
  `,
})
export class ListTitleComponent {
  readonly search = input.required<SearchFlightModel>();
  /** Both places are one button, which opens a panel for them. */
  readonly isOne = input(false, { transform: booleanAttribute });
  /** A tap between the places exchanges them. */
  readonly hasSwap = input(false, { transform: booleanAttribute });
  /** The places are changing sides. */
  readonly isTurning = input(false);

  readonly open = output<void>();
  /** The departure (true) or the arrival is to be chosen. */
  readonly pick = output<boolean>();
  readonly swap = output<void>();
  readonly turned = output<void>();
}
